/*
 * Lets the base class handle an upgrade first, then invokes the designer event if one is set.
 */
using Engine;
using Varrow.Idle;

namespace Varrow;

public sealed class CommonUpgraderView : UpgraderViewBase<Upgradable>
{
    public DesignerEvent? OnUpgradeEvent;

    protected override void OnUpgraded(Upgradable upgraded)
    {
        base.OnUpgraded(upgraded);
        OnUpgradeEvent?.Invoke();
    }
}
