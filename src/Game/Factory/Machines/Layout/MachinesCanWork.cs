using Brackwen.StorageFeature;
using Engine;

namespace Brackwen.MachineFeatureV2;

/// <summary>A machine stands in a line, and a line has all that its machines need: storages, vehicles, and a place on the ground where these stop.</summary>
public sealed class MachinesCanWork : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        HashSet<MachineSlot> places = [.. content.Things.Select(static thing => thing.Thing).OfType<MachineSlotLine>()
            .SelectMany(static line => line.machineSlots)];
        // Such lines need no vehicles.
        HashSet<Storage2?> rivers = [.. content.Things.Select(static thing => thing.Thing).OfType<LogRiver>().Select(static river => river.storage)];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is MachineDataCSO { IsTemplate: false, place: { } place } machine && !places.Contains(place))
                content.Complain(thing.AtUse, $"{place.Name} stands in no line, so {machine.Name} never works");
            if (thing.Thing is MachineSlotLine { IsTemplate: false } line && !rivers.Contains(line.storages.FirstOrDefault()) && FindFault(line) is { } fault)
                content.Complain(thing.AtUse, fault);
        }
    }

    private static string? FindFault(MachineSlotLine line)
    {
        int machines = line.machineSlots.Count;
        if (line.storages.Count != machines + 1) return "there must be a storage before each machine and one behind the last";
        if (line.storages.Exists(static storage => storage.VisualConfig == null)) return "its storages need a visualConfig that says how packages lie there";
        if (line.filledBy.Count == 0 || line.inputPointer == null) return $"nobody brings anything to {line.Name}: it needs filledBy and an inputPointer";
        if (line.emptiedBy.Count + line.soldBy.Count == 0) return $"nobody fetches what {line.Name} makes: it needs emptiedBy or soldBy";
        if (line.emptiedBy.Count > 0 && line.outputPointer == null) return "emptiedBy needs an outputPointer";
        if (line.soldBy.Count > 0 && line.goodsPointers.Count != machines) return "soldBy needs one of goodsPointers for each machine";
        if (line.display3DConfig.view?.Get<MachineSlotLineDisplay3DView>() is not { } view)
            return $"nobody sees {line.Name}: its display3DConfig needs a view with a MachineSlotLineDisplay3DView";
        if (view.machineSlots.Count != machines || view.storages.Count != machines + 1)
            return $"{view.Object.Name} is made for {view.machineSlots.Count} machines";
        return view.input == null || line.emptiedBy.Count > 0 && view.output == null || line.soldBy.Count > 0 && view.goods.Count != machines
            ? $"{view.Object.Name} has no stop for everyone who serves {line.Name}" : null;
    }
}
