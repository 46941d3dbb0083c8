using Engine;

namespace Varrow.Idle;

/// <summary>Stars fly out of it with every level, and more of them when a new generation begins.</summary>
public sealed class SparklesWithUpgrades : UpgradeFollower
{
    /// <summary>Many levels at once sparkle together.</summary>
    private const double ShortestPause = 0.25;

    private double _sparkledAt;
    private int _generation;

    protected override void Refresh(bool isNew)
    {
        bool hasEvolved = upgradable.EvolvedIndex > _generation;
        _generation = upgradable.EvolvedIndex;
        if (!isNew || FXController.Current is not { } effects) return;
        if (hasEvolved) effects.SpawnEvolveFX(null, Transform.Position, Vector3.Zero);
        else if (FrameTime.Seconds - _sparkledAt < ShortestPause) return;
        else effects.SpawnUpgradeFX(null, Transform.Position, Vector3.Zero, human: false);
        _sparkledAt = FrameTime.Seconds;
    }
}
