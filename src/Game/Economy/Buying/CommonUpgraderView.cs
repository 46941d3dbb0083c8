using Engine;
using KZRA.Core.MVC;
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

/// <summary>Gives an upgrade button what it sells.</summary>
public sealed class UpgraderInjector : SimpleInjector<Upgradable, CommonUpgraderView>;
