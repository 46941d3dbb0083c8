/*
 * Collects from the whole content which vehicles, pointers and fleets the stops and upgrade
 * workers name, then goes through it again and complains wherever a fleet or its config needs
 * something outside these sets. The sets have to be complete before the second round, since a stop
 * may come later than the fleet it serves. Templates are passed over. In play,
 * Transport2OperationVM logs an error for a vehicle without a stop and leaves it out.
 */
using Brackwen.StorageFeature;
using Engine;

namespace Brackwen.TransportFeature;

/// <summary>
/// Every fleet has tasks and its levels, every vehicle has a place to rest, and every storage that a fleet names has a stop on the roads. Lines of
/// machines bring their own.
/// </summary>
public sealed class FleetsFindTheirStops : ContentRule
{
    public override void Check(AuthoredContent content)
    {
        Transport2Node[] stops = [.. content.Things.Select(static thing => thing.Thing).OfType<Transport2Node>()];
        HashSet<Transporter2?> resting = [.. stops.Select(static stop => stop.transporter)];
        HashSet<Storage2Pointer> popped = [.. stops.SelectMany(static stop => stop.pops)], pushed = [.. stops.SelectMany(static stop => stop.pushes)];
        HashSet<Transport2Group> ready = [.. content.Things.Select(static thing => thing.Thing).OfType<Transport2UpgradeWorker>()
            .Select(static worker => worker.group)];
        foreach (AuthoredThing thing in content.Things)
        {
            if (thing.Thing is Transport2Group { IsTemplate: false } group && !ready.Contains(group))
                content.Complain(thing.AtUse, $"nobody of {group.Name} ever drives: it needs a Transport2UpgradeWorker");
            if (thing.Thing is Transport2Group { IsTemplate: false, tasks: [] } idle)
                content.Complain(thing.AtUse, $"nobody finds {idle.Name}: it needs tasks");
            // Reads the authored lists, not PopStoragePointers and PushStoragePointers, which also
            // contain the pointers of machine lines. Anything else, templates included, falls to
            // the last case and misses nothing.
            IEnumerable<string> missing = thing.Thing switch
            {
                Transport2Group { IsTemplate: false } fleet =>
                    fleet.transporters.Where(vehicle => !resting.Contains(vehicle)).Select(static vehicle => vehicle.Name),
                Transport2OperationConfig { IsTemplate: false } work => work.popStoragePointers.Where(pointer => !popped.Contains(pointer))
                    .Concat(work.pushStoragePointers.Where(pointer => !pushed.Contains(pointer))).Select(static pointer => pointer.Name),
                _ => [],
            };
            foreach (string name in missing) content.Complain(thing.AtUse, $"no Transport2Node on the roads is there for {name}");
        }
    }
}
