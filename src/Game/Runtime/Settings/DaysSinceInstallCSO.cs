using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Since the game was first opened on this device. It is asked at each start, and tells of no change.</summary>
public sealed class DaysSinceInstallCSO : DoubleCSO
{
    public override double Value => Settings.DaysSinceInstall;
}
