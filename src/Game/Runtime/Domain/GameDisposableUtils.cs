using GameFrameworkV1;

namespace Brackwen;

public static class GameDisposableUtils
{
    /// <summary>Lets go of it in the way that its kind wants.</summary>
    public static void DisposeOrDestroy<T>(ref T? obj)
    {
        if (obj is IRuntimeContent content) content.Destroy();
        else if (obj is IDisposable disposable) disposable.Dispose();
        obj = default;
    }

    /// <summary>Disposes or destroys each of them.</summary>
    public static void DisposeOrDestroyAll<T>(this IEnumerable<T> objects)
    {
        foreach (T each in objects)
        {
            T? gone = each;
            DisposeOrDestroy(ref gone);
        }
    }
}
