using Engine;

namespace SmartSpawner;

/// <summary>Shows only the first items of a list. Buttons can ask for more.</summary>
public sealed class LimitListInterceptor : SceneComponent, ISpawnerListMutableInterceptor
{
    private const int NoLimit = -1;

    /// <summary>How many items there are at first; below 0 all.</summary>
    public int defaultLimit;

    private int? _overrideLimit;

    public event Action<ISpawnerListMutableInterceptor>? OnMutableInterceptorChanged;

    public int GetCurrentLimit() => _overrideLimit ?? defaultLimit;

    public void SetOverrideNoLimit() => Override(NoLimit);

    public void SetOverrideLimit(int i) => Override(i);

    /// <summary>Counts from the last override, not from the default.</summary>
    public void IncreaseOverrideLimit(int i) => Override((_overrideLimit ?? 0) + i);

    public void ClearOverrideLimit() => Override(null);

    public IEnumerable<object?>? Intercept(ISmartSpawner spawner, IEnumerable<object?>? list) =>
        GetCurrentLimit() is >= 0 and int limit ? list?.Take(limit) : list;

    private void Override(int? limit)
    {
        _overrideLimit = limit;
        OnMutableInterceptorChanged?.Invoke(this);
    }
}
