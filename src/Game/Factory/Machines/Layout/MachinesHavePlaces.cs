using Engine;

namespace Brackwen.MachineFeatureV2;

/// <summary>A machine works only at a place of a line.</summary>
public sealed class MachinesHavePlaces : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<MachineSlot> places = [.. content.Things.Select(static thing => thing.Thing).OfType<MachineSlotLine>().SelectMany(static line => line.machineSlots)];
        foreach (AuthoredThing thing in content.Things)
            if (thing.Thing is MachineDataCSO { IsTemplate: false, place: { } place } machine && !places.Contains(place))
                content.Complain(thing, $"{place.Name} stands in no line, so {machine.Name} never works");
    }
}
