using Engine;

namespace SmartSpawner;

/// <summary>Shows nothing of a list until it is switched off.</summary>
public sealed class EmptyListInterceptor : SceneComponent, ISpawnerListMutableInterceptor
{
    /// <summary>Lets the whole list pass.</summary>
    public bool isDisabled;

    public event Action<ISpawnerListMutableInterceptor>? OnMutableInterceptorChanged;

    public void DisableEmptyBehavior(bool b)
    {
        if (b == isDisabled) return;
        isDisabled = b;
        OnMutableInterceptorChanged?.Invoke(this);
    }

    public IEnumerable<object?>? Intercept(ISmartSpawner spawner, IEnumerable<object?>? list) => isDisabled ? list : [];
}
