using Engine;
using GameFrameworkV1;
using SupervisorV2;

/// <summary>The managers of a world. Those whom the game does without are in none of its lists.</summary>
public sealed class SupervisorManager : AssetContentSaveless
{
    /// <summary>All managers of the world, in their order.</summary>
    [NotAuthored] public List<Supervisor> supervisors = [];

    /// <summary>Says in which order the popup leads from one manager to the next.</summary>
    public List<SupervisorNavigationSet> navigationSets = [];

    public List<SupervisorSpawnSet> spawnSets = [];
    public SupervisorCustomSet? allSupervisorsOrderSet;

    /// <summary>The manager who brings customers.</summary>
    public Supervisor? saleSup_ClientMagnet;

    public VehicleSupervisor? vehicleSup_Construction;

    /// <summary>Collects diamonds; players with a subscription are given the card.</summary>
    public LegendarySupervisor? legendSup_DiamondCollect;

    public LegendarySupervisor? legendSup_Village;

    private Lists? _lists;

    public IReadOnlyList<Supervisor> AllSupervisors => Current.All;

    public IReadOnlyList<Supervisor> TechSupervisors => Current.Tech;

    public IReadOnlyList<Supervisor> SaleSupervisors => Current.Sale;

    public IReadOnlyList<VehicleSupervisor> VehicleSupervisors => Current.Vehicle;

    public IReadOnlyList<StorageSupervisor> StorageSupervisors => Current.Storage;

    public IReadOnlyList<ConstructionSupervisor> ConstructionSupervisors => Current.Construction;

    public IReadOnlyList<LegendarySupervisor> LegendSupervisors => Current.Legend;

    public IReadOnlyList<VillageSupervisor> VillageSupervisors => Current.Village;

    public IReadOnlyList<LegendarySupervisor> VillageLegendSupervisors => Current.VillageLegend;

    public IReadOnlyList<SupervisorSpawnSet> SpawnSets => spawnSets;

    public SupervisorCustomSet? AllSupervisorsOrderSet => allSupervisorsOrderSet;

    public Supervisor? SaleSup_ClientMagnet => saleSup_ClientMagnet;

    public VehicleSupervisor? VehicleSup_Construction => vehicleSup_Construction;

    public LegendarySupervisor? LegendSup_DiamondCollect => legendSup_DiamondCollect;

    public LegendarySupervisor? LegendSup_Village => legendSup_Village;

    private Lists Current => _lists ??= new(supervisors);

    public IReadOnlyList<Supervisor> GetSupervisors(SupervisorType type) => type switch
    {
        SupervisorType.Production => TechSupervisors,
        SupervisorType.Sales => SaleSupervisors,
        SupervisorType.Storage => StorageSupervisors,
        SupervisorType.Vehicle => VehicleSupervisors,
        SupervisorType.Legendary => LegendSupervisors,
        SupervisorType.Construction => ConstructionSupervisors,
        SupervisorType.Village => VillageSupervisors,
        _ => [],
    };

    public IEnumerable<Supervisor> GetSupervisors(IEnumerable<SupervisorType> types) => types.Distinct().SelectMany(GetSupervisors);

    /// <summary>Finds a manager, also one whom the game does without.</summary>
    public Supervisor? FindSupervisor(string id) => supervisors.Find(supervisor => supervisor.ID == id);

    public SupervisorNavigationSet? GetSupervisorNavigationSet(Supervisor sup, SupervisorNavigationContext context) =>
        navigationSets.Find(set => set.IsFor(sup, context));

    protected override void DoInitBind()
    {
        base.DoInitBind();
        supervisors = [.. this.FindBeside<Supervisor>().OrderBy(static supervisor => supervisor.order)];
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (Supervisor supervisor in supervisors) Listen(supervisor.RejectionModule.IsRejected, () => _lists = null);
        // Whoever asked while data was loaded may have met others.
        _lists = null;
    }

    private sealed class Lists(IEnumerable<Supervisor> supervisors)
    {
        public readonly Supervisor[] All = [.. supervisors.Where(static supervisor => !supervisor.RejectionModule.IsRejected.Value)];

        public Supervisor[] Tech => field ??= Plain(SupervisorType.Production);

        public Supervisor[] Sale => field ??= Plain(SupervisorType.Sales);

        public VehicleSupervisor[] Vehicle => field ??= [.. All.OfType<VehicleSupervisor>()];

        public StorageSupervisor[] Storage => field ??= [.. All.OfType<StorageSupervisor>()];

        public ConstructionSupervisor[] Construction => field ??= [.. All.OfType<ConstructionSupervisor>()];

        public LegendarySupervisor[] Legend => field ??= [.. All.OfType<LegendarySupervisor>()];

        public VillageSupervisor[] Village => field ??= [.. All.OfType<VillageSupervisor>()];

        public LegendarySupervisor[] VillageLegend =>
            field ??= [.. Legend.Where(static legend => legend.LegendType == LegendarySupervisor.LegendaryType.Village)];

        private Supervisor[] Plain(SupervisorType type) =>
            [.. All.Where(supervisor => supervisor.GetType() == typeof(Supervisor) && supervisor.InstantGetSupervisorType() == type)];
    }
}
