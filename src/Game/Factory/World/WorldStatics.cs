using Engine;

namespace Varrow.Idle;

public static class WorldStatics
{
    /// <summary>Currencies change without anyone being told.</summary>
    [field: RunState] public static bool SilentCurrencies { get; set; }
}
