using Brackwen.TransportFeature;
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>The fleets of a world, by what they are there for.</summary>
public static class WorldFleets
{
    private static readonly Fleets None = new([]);

    extension(WorldContentReferencing contents)
    {
        private Fleets Fleets => contents.WorldIfAny?.Keep(static world => new Fleets(world.FindBeside<Transport2Group>())) ?? None;

        public IReadOnlyList<Transport2Group> GetAllFactoryTransportGroups() => contents.Fleets.Factory;

        public IReadOnlyList<Transport2Group> GetForestTransportGroups() => contents.Fleets.Forest;

        public IReadOnlyList<Transport2Group> GetWorkshopTransportGroups() => contents.Fleets.Workshop;

        /// <summary>The transporters that bring goods to where they are sold.</summary>
        public IReadOnlyList<Transport2Group> GetPreSellingTransportGroups() => contents.Fleets.Selling;

        /// <summary>Orders are served from what they carry first.</summary>
        public IReadOnlyList<Transport2Group> GetSellingSequenceTransportGroups() => contents.Fleets.SellingSequence;
    }

    extension(World world)
    {
        public IReadOnlyList<Transport2Group> GetAllFactoryTransportGroups() => world.ContentReferencing.GetAllFactoryTransportGroups();

        public IReadOnlyList<Transport2Group> GetForestTransportGroup() => world.ContentReferencing.GetForestTransportGroups();
    }

    private sealed class Fleets
    {
        public Fleets(IEnumerable<Transport2Group> fleets)
        {
            fleets = [.. fleets.OrderBy(static fleet => fleet.place)];
            (Factory, Forest, Workshop, Selling) = (With(FleetTask.Factory), With(FleetTask.Forest), With(FleetTask.Workshop), With(FleetTask.Selling));
            SellingSequence = [.. With(FleetTask.Delivery), .. Selling];

            Transport2Group[] With(FleetTask task) => [.. fleets.Where(fleet => fleet.tasks.Contains(task))];
        }

        public Transport2Group[] Factory { get; }

        public Transport2Group[] Forest { get; }

        public Transport2Group[] Workshop { get; }

        public Transport2Group[] Selling { get; }

        public Transport2Group[] SellingSequence { get; }
    }
}
