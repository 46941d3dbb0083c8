using Engine;
using KZRA.Core;
using Varrow;

/// <summary>Brings cards of several managers. One of them can be a legend, with a single card.</summary>
public sealed class ChestRewardGeneratorCSO_Newpass : AChestRewardGeneratorCSO
{
    public ChestRewardsConfigForNewBrackwenPass config = new();

    public ChestRewardsConfigForNewBrackwenPass Config => config;

    public override ChestRewardSet GenerateMainRewards(ChestCSO chest)
    {
        OrderedDictionary<Supervisor, int> cards = [];
        int left = 0;
        foreach (int part in ChestRewardGeneratorUtils_Algorithm.GenerateNumbers(config.numGivenCards, config.numManagers))
        {
            bool hasLegend = cards.Keys.Any(IsLegend);
            Dictionary<ManagerProbability, List<Supervisor>> pools = config.managersProbabilities
                .Where(entry => !hasLegend || entry.type != SupervisorType.Legendary)
                .Select(entry => (entry, pool: GetPool(chest, entry.type).Where(manager => !cards.ContainsKey(manager)).ToList()))
                .Where(static one => one.pool.Count > 0).ToDictionary(static one => one.entry, static one => one.pool);
            int given = 0;
            if (pools.Count > 0)
            {
                Supervisor drawn = pools[Draw([.. pools.Keys])].GetRandom<Supervisor>()!;
                cards.Add(drawn, given = IsLegend(drawn) ? 1 : part);
            }
            left += part - given;
        }
        Supervisor[] others = [.. cards.Keys.Where(static manager => !IsLegend(manager))];
        for (int i = 0; i < left && others.Length > 0; i++) cards[others[i % others.Length]]++;
        return new([.. cards.Select(one =>
            ChestRewardGeneratorUtils.CreateReward(chest, RewardTypeUtils.RewardTypeFromSupervisorType(one.Key.MetaModule.SupervisorType), one.Value,
                one.Key))]);
    }

    /// <summary>How likely each kind of manager is to be drawn first, among those that the player can have now.</summary>
    public IReadOnlyList<ManagerProbability> GetChances(ChestCSO chest) =>
    [
        .. GetShares([.. config.managersProbabilities.Where(entry => GetPool(chest, entry.type).Any())]).Where(static one => one.Share > 0)
            .Select(static one => new ManagerProbability { name = one.Entry.name, type = one.Entry.type, probability = MathF.Round(100 * one.Share) }),
    ];

    private static bool IsLegend(Supervisor manager) => manager.MetaModule.SupervisorType == SupervisorType.Legendary;

    private static IEnumerable<Supervisor> GetPool(ChestCSO chest, SupervisorType type) => type switch
    {
        SupervisorType.Production => ManagerCardsGenerator.GetSupervisors(chest.World, ChestType.Golden),
        SupervisorType.Legendary => ManagerCardsGenerator.GetSupervisors(chest.World, ChestType.Legendary),
        SupervisorType.Village => ManagerCardsGenerator.GetSupervisors(chest.World, ChestType.Village)
            .Where(static manager => ((VillageSupervisor)manager).VillageBuildingEffect.Building?.Island?.IsUnlocked != false),
        _ => chest.World.SupervisorManager.GetSupervisors(type)
            .Where(static manager => RewardCommons.IsAvailable(manager) && manager.MetaModule.Rewardable),
    };

    private static ManagerProbability Draw(IReadOnlyList<ManagerProbability> entries)
    {
        float place = GameRandom.Value;
        foreach ((ManagerProbability entry, float share) in GetShares(entries))
        {
            place -= share;
            if (place < 0) return entry;
        }
        return entries[^1];
    }

    /// <summary>What nobody can have goes to all others but legends; the first ones get more of it.</summary>
    private static IEnumerable<(ManagerProbability Entry, float Share)> GetShares(IReadOnlyList<ManagerProbability> entries)
    {
        float sum = entries.Sum(static entry => entry.probability), left = sum;
        float extra = (100 - sum) / Math.Max(1, entries.Count(static entry => entry.type != SupervisorType.Legendary));
        foreach (ManagerProbability entry in entries)
        {
            float part = Math.Min(left, entry.type == SupervisorType.Legendary ? entry.probability : entry.probability + extra);
            left -= part;
            yield return (entry, part / sum);
        }
    }

    public sealed class ChestRewardsConfigForNewBrackwenPass
    {
        public int numGivenCards, numManagers;
        public List<ManagerProbability> managersProbabilities = [];
    }

    /// <summary>How likely it is that such a manager is in the chest.</summary>
    public sealed class ManagerProbability
    {
        [LocaleKey] public string name = "";
        public SupervisorType type;

        /// <summary>In percent.</summary>
        public float probability;

        public string Name => T._(name);

        public Sprite? Icon => GameConfig.Instance.GetRewardInfo(RewardTypeUtils.RewardTypeFromSupervisorType(type))?.Icon;
    }
}
