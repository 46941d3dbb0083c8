/*
 * Lets a caller read an animation's configuration as a T without knowing the animation's class.
 */
namespace OstrelExtra.MonoAnim;

public interface IMonoAnimConfigured<T>
{
    T AnimConfig { get; }
}
