using Engine;
using Varrow.Idle;

namespace Varrow;

public sealed class CommonUpgraderView : UpgraderViewBase<Upgradable>
{
    public DesignerEvent? OnUpgradeEvent;

    /// <summary>A new generation has begun.</summary>
    public DesignerEvent? OnEvolveEvent;

    protected override void OnUpgraded(Upgradable upgraded)
    {
        bool hasEvolved = MicroBoostEvolved && upgraded.CurrentLevel >= MicroBoostLevel;
        base.OnUpgraded(upgraded);
        OnUpgradeEvent?.Invoke();
        if (hasEvolved) OnEvolveEvent?.Invoke();
    }
}
