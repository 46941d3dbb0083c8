namespace OstrelExtra;

/// <summary>Tells of several changes at once: of all that come between <see cref="Begin"/> and <see cref="End"/>.</summary>
public sealed class CombinedFlagChange<T> where T : struct, Enum
{
    private int _levels;
    private long _combined;

    public event Action<T>? OnChanged;

    /// <summary>Can be called again before the end; then the last end counts.</summary>
    public void Begin() => _levels++;

    public void Change(T flags)
    {
        if (_levels > 0) _combined |= Convert.ToInt64(flags);
        else OnChanged?.Invoke(flags);
    }

    public void End()
    {
        if (_levels == 0 || --_levels > 0 || _combined == 0) return;
        T all = (T)Enum.ToObject(typeof(T), _combined);
        _combined = 0;
        OnChanged?.Invoke(all);
    }
}
