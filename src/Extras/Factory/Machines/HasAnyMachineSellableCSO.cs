using Brackwen.MachineFeatureV2;

namespace OstrelExtra.Composition;

/// <summary>Some chain of machines makes something that can be sold.</summary>
public sealed class HasAnyMachineSellableCSO : AGameStateCSO
{
    private IEnumerable<IMachineSlotLine> Lines => World.ContentReferencing.MachineSystem.GetSlotLines_InChainArea();

    protected override bool Calculate() => Lines.Any(static line => line.HasAnyMachineUnlocked.Value);

    protected override void Follow()
    {
        foreach (IMachineSlotLine line in Lines) Listen(line.HasAnyMachineUnlocked, Refresh);
    }
}
