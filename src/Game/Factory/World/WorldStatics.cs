using Engine;

namespace Varrow.Idle;

public static class WorldStatics
{
    static WorldStatics() => RunReset.Register(() => SilentCurrencies = false);

    /// <summary>Currencies change without anyone being told.</summary>
    public static bool SilentCurrencies { get; set; }
}
