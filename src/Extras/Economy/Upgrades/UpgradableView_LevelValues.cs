/*
 * Reads three level numbers from an Upgradable, each 0 while Data is null, and calls
 * TriggerChanged_Dynamic when its OnChanged is raised.
 */
using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Shows how far something is upgraded.</summary>
public sealed class UpgradableView_LevelValues : View<Upgradable>
{
    public int CurrentLevel => Data?.CurrentLevel ?? 0;

    public int MaxLevel => Data?.MaxLevel ?? 0;

    public int StartLevel => Data?.StartLevel ?? 0;

    protected override void Follow(Upgradable data) => Listen(data.OnChanged, TriggerChanged_Dynamic);
}
