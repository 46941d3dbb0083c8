namespace Varrow;

/// <summary>
/// A save file with the player's figures at its root. The currencies are what older saves left there: a world takes them
/// over once, and nothing writes them any more.
/// </summary>
public abstract class AbstractDataStorage : PersistentDataStorage, IGameSettings
{
    private const string LevelKey = "__level__", XPKey = "__xp__", TapsKey = "__taps__", TicketsKey = "__tickets__";

    protected AbstractDataStorage(string path, ISerializer serializer) : base(path, serializer)
    {
        if (!data.TryGetValue(LevelKey, out object? level) || level is not int or 0) Level = 1;
    }

    public int Level { get => Get<int>(LevelKey); set => Set(LevelKey, value); }

    public double Gold { get => Get<double>("__gold__"); set => throw Removed; }

    public double Diamond { get => Get<double>("__diamond__"); set => throw Removed; }

    public double BizPoint { get => Get<double>("__bizPoint__"); set => throw Removed; }

    public double Reputation { get => Get<double>("__reputation__"); set => throw Removed; }

    public double VillageCoin { get => Get<double>("__VillageCoin__"); set => throw Removed; }

    public double XP { get => Get<double>(XPKey); set => Set(XPKey, value); }

    public long Taps { get => Get<long>(TapsKey); set => Set(TapsKey, value); }

    public long Tickets { get => Get<long>(TicketsKey); set => Set(TicketsKey, value); }

    private static NotSupportedException Removed => new("REMOVED");
}
