/*
 * Creates the configuration along with the object, and again on reading AnimConfig if the field
 * has become null.
 */
namespace OstrelExtra.MonoAnim;

/// <inheritdoc cref="AMonoAnim{T}"/>
public abstract class AMonoTweenAnim<T> : AMonoTweenAnim, IMonoAnimConfigured<T> where T : class, new()
{
    public T? animConfig = new();

    /// <inheritdoc cref="AMonoAnim{T}.AnimConfig"/>
    public virtual T AnimConfig => animConfig ??= new();
}
