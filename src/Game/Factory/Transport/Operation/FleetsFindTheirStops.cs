using Brackwen.StorageFeature;
using Engine;

namespace Brackwen.TransportFeature;

/// <summary>Every vehicle has a place to rest, and every storage that a fleet names has a stop on the roads. Lines of machines bring their own.</summary>
public sealed class FleetsFindTheirStops : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Transport2Node[] stops = [.. content.Things.Select(static thing => thing.Thing).OfType<Transport2Node>()];
        HashSet<Transporter2?> resting = [.. stops.Select(static stop => stop.transporter)];
        HashSet<Storage2Pointer> popped = [.. stops.SelectMany(static stop => stop.pops)], pushed = [.. stops.SelectMany(static stop => stop.pushes)];
        foreach (AuthoredThing thing in content.Things)
        {
            IEnumerable<string> missing = thing.Thing switch
            {
                Transport2Group { IsTemplate: false } fleet => fleet.transporters.Where(vehicle => !resting.Contains(vehicle)).Select(static vehicle => vehicle.Name),
                Transport2OperationConfig { IsTemplate: false } work => work.popStoragePointers.Where(pointer => !popped.Contains(pointer))
                    .Concat(work.pushStoragePointers.Where(pointer => !pushed.Contains(pointer))).Select(static pointer => pointer.Name),
                _ => [],
            };
            foreach (string name in missing) content.ComplainToUser(thing, $"no Transport2Node on the roads is there for {name}");
        }
    }
}
