namespace Engine;

/// <summary>
/// Chooses among the versions of a sound, never one twice running. It has its own chance, so that what is heard does not change
/// what happens in the game.
/// </summary>
internal sealed class VersionPicker(int count)
{
    private readonly Random _random = new(count);
    private int _last = -1;

    public int Next()
    {
        if (count == 1) return 0;
        _last = _last < 0 ? _random.Next(count) : (_last + 1 + _random.Next(count - 1)) % count;
        return _last;
    }
}
