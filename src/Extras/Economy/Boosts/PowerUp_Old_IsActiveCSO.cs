using Engine;
using OstrelExtra.Composition;

namespace Varrow.Idle;

/// <summary>True while a boost runs.</summary>
public sealed class PowerUp_Old_IsActiveCSO : BoolCSO
{
    [Needed] public PowerUp oldPowerUp = null!;

    public override bool Value => oldPowerUp.Activated;

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(oldPowerUp.OnActivatedChanged, InvokeValueChanged);
    }
}
