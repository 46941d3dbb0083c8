using Varrow;

namespace OstrelExtra.Composition;

/// <summary>The game runs for the first time on this device.</summary>
public sealed class IsFirstLaunchCSO : BoolCSO
{
    public override bool Value => Settings.GameFirstLaunch;
}
