namespace OstrelExtra.MonoAnim;

/// <summary>A motion with settings of its own.</summary>
public abstract class AMonoAnim<T> : AMonoAnim, IMonoAnimConfigured<T> where T : class, new()
{
    public T? animConfig = new();

    /// <summary>The ordinary settings if there are none.</summary>
    public virtual T AnimConfig => animConfig ??= new();
}
