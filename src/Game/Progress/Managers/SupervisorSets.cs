using Engine;
using GameFrameworkV1;

namespace SupervisorV2;

public enum SupervisorNavigationContext
{
    Default = 0,
    Village = 1,
}

/// <summary>What a set is for.</summary>
public enum SupervisorSpawnSetType
{
    Sales_All = 0,
    Vehicle_Popup = 10,
    FactoryLegendary_Popup = 20,
    FactoryLegendary_World = 30,
    Workshop_World = 40,
    Workshop_Popup_1 = 50,
    Village_1_Popup_BottomList = 60,
    Village_1_Popup_TopList = 61,
    Village_2_Popup_BottomList = 70,
    Village_2_Popup_TopList = 71,
    Village_1_Legendary_World = 80,
    Village_2_Legendary_World = 90,
    Village_All_Popup_TopList = 101,
}

/// <summary>Managers in the order in which the player sees them. Whom the game does without when it is first read is not in it.</summary>
public class SupervisorCustomSet : AssetContentSaveless
{
    public List<SupervisorsSelectEntry> entries = [];

    private IReadOnlyList<Supervisor>? _supervisors;

    public enum SupervisorSourceType
    {
        Specific = 0,
        CustomSets = 1,
    }

    public virtual IReadOnlyList<Supervisor> Supervisors => _supervisors ??= Resolve();

    private Supervisor[] Resolve()
    {
        Supervisor[] all = [.. entries.SelectMany(entry => entry.types.Count > 0 ? Find(entry.types) : entry.Supervisors)
            .Where(static supervisor => !supervisor.RejectionModule.IsRejected.Value)];
        Supervisor[] distinct = [.. all.Distinct()];
        if (distinct.Length != all.Length) Log.Error("SupervisorSet contains collapsed supervisors", this);
        return distinct;
    }

    private IEnumerable<Supervisor> Find(List<SupervisorType> types) =>
        World.SupervisorManager.supervisors.Where(supervisor => types.Contains(supervisor.InstantGetSupervisorType()));

    public sealed class SupervisorsSelectEntry
    {
        public SupervisorSourceType sourceType;
        public List<Supervisor> supervisors = [];
        public List<SupervisorCustomSet> customSets = [];

        /// <summary>If given, all managers of these types, in the order of their world.</summary>
        public List<SupervisorType> types = [];

        internal IEnumerable<Supervisor> Supervisors =>
            sourceType == SupervisorSourceType.Specific ? supervisors : customSets.SelectMany(static set => set.Supervisors);
    }
}

/// <summary>Leads from one manager's popup to the next.</summary>
public sealed class SupervisorNavigationSet : SupervisorCustomSet
{
    public List<SupervisorNavigationContext> contexts = [];

    public bool IsFor(Supervisor sup, SupervisorNavigationContext context) => contexts.Contains(context) && Supervisors.Contains(sup);

    public Supervisor? GetNextSupervisor(Supervisor sup) => GetNeighbor(sup, 1);

    public Supervisor? GetPrevSupervisor(Supervisor sup) => GetNeighbor(sup, -1);

    private Supervisor? GetNeighbor(Supervisor sup, int step)
    {
        int index = Supervisors.ToList().IndexOf(sup);
        return index < 0 ? null : Supervisors.ElementAtOrDefault(index + step);
    }
}

public sealed class SupervisorSpawnSet : SupervisorCustomSet
{
    public SupervisorSpawnSetType spawnSetType;

    public SupervisorSpawnSetType SpawnSetType => spawnSetType;
}
