using Engine;

namespace OstrelExtra.Composition;

public sealed class BigIconCSO : IconCSO;

public sealed class CardIconCSO : IconCSO;

public sealed class PowerIconCSO : IconCSO;

/// <summary>How the machine looks now.</summary>
public sealed class MachineIconCSO : IconCSO
{
    [Needed] public Brackwen.MachineFeatureV2.MachineDataCSO machine = null!;

    public override Sprite? Value => machine.DisplayModule.CurrentSkin?.BigIcon;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(machine.DisplayModule.OnCurrentSkinChanged, InvokeValueChanged);
    }
}
