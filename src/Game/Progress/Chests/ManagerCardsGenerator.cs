using Engine;
using KZRA.Core;
using OstrelExtra;
using Varrow;
using Varrow.Idle;

/// <summary>Draws the managers' cards that are in a chest.</summary>
public sealed class ManagerCardsGenerator
{
    public enum GeneratingAlgorithm
    {
        /// <summary>Pieces of plans in place of cards.</summary>
        BlueprintRewardsGenerator = 0,
        ProductManagerCardsGeneratorWithoutPriority = 1,

        /// <summary>In young factories those whom the player does not know yet come first.</summary>
        ProductCardsGeneratorAutoPriorityViaWorldPrestige = 3,
    }

    private const int MostTries = 100, LastPrestigeWithPriority = 2;

    /// <summary>How many lots of cards there are.</summary>
    public int minCards, maxCards;

    /// <summary>How many cards all lots have together.</summary>
    public int minCardValueSum, maxCardValueSum;

    /// <summary>How many cards a lot can have.</summary>
    public List<int> cardValues = [];

    public GeneratingAlgorithm algorithm = GeneratingAlgorithm.ProductManagerCardsGeneratorWithoutPriority;

    public List<ChestReward> Generate(ChestCSO chest) => algorithm switch
    {
        GeneratingAlgorithm.BlueprintRewardsGenerator => DrawPieces(chest),
        GeneratingAlgorithm.ProductManagerCardsGeneratorWithoutPriority => DrawCards(chest, preferNew: false),
        GeneratingAlgorithm.ProductCardsGeneratorAutoPriorityViaWorldPrestige =>
            DrawCards(chest, preferNew: chest.World?.PrestigeIndex <= LastPrestigeWithPriority),
        _ => throw new ArgumentOutOfRangeException(nameof(algorithm)),
    };

    /// <summary>Whose cards can be in such a chest.</summary>
    public static IEnumerable<Supervisor> GetSupervisors(World? world, ChestType chestType)
    {
        if (world?.SupervisorManager is not { } all) return [];
        IEnumerable<Supervisor> candidates = chestType switch
        {
            ChestType.Biz => all.SaleSupervisors.Where(IsAvailable),
            ChestType.Workshop => all.AllSupervisors.Where(card =>
                IsAvailable(card) && card.MetaModule is { SupervisorScope: SupervisorScope.Construction } or { SupervisorType: SupervisorType.Construction }),
            ChestType.Village => all.VillageSupervisors,
            ChestType.Legendary => all.LegendSupervisors.Where(static card => !card.excludeFromLegendChest),
            _ => all.TechSupervisors.Concat(all.StorageSupervisors)
                .Concat(all.VehicleSupervisors.Where(static card => card.MetaModule?.SupervisorScope == SupervisorScope.Factory)).Where(IsAvailable),
        };
        return candidates.Where(IsRewardable);
    }

    /// <summary>One card after another. Managers whom the player does not know yet come first, once each.</summary>
    public static List<(Supervisor Supervisor, int Cards)> RandomizeCards(IReadOnlyList<Supervisor> supervisors, int numCards)
    {
        List<(Supervisor, int)> drawn = [];
        if (supervisors.Count == 0) return drawn;
        List<Supervisor> fresh = [.. supervisors.Where(static card => IsNew(card) && IsRewardable(card))];
        for (int i = 0; i < numCards; i++) drawn.Add((DrawNewFirst(fresh, supervisors), 1));
        return drawn;
    }

    private static bool IsAvailable(Supervisor supervisor) => supervisor.GrowthModule?.Unlockable.IsAvailable.Value == true;

    private static bool IsRewardable(Supervisor supervisor) => supervisor.MetaModule?.Rewardable == true;

    private static bool IsNew(Supervisor supervisor) => supervisor.GrowthModule is { } growth && growth.ActualLevel.Value == 0
        && growth.CardResource.Amount.Value == 0 && growth.Levelable.LevelIndex.Value < growth.Levelable.MaxLevelIndex.Value;

    private static Supervisor DrawNewFirst(List<Supervisor> fresh, IReadOnlyList<Supervisor> all)
    {
        if (fresh.Count == 0) return all.GetRandom()!;
        Supervisor drawn = fresh.GetRandom<Supervisor>()!;
        fresh.Remove(drawn);
        return drawn;
    }

    private List<ChestReward> DrawCards(ChestCSO chest, bool preferNew)
    {
        List<Supervisor> candidates = [.. GetSupervisors(chest.World, chest.ChestType)];
        if (candidates.Count == 0) return [];
        List<Supervisor> fresh = preferNew ? [.. candidates.Where(IsNew)] : [];
        int sum = GameRandom.Range(minCardValueSum, maxCardValueSum + 1);
        List<int>? lots = BasicGenerator.GenerateNumbersWithSum(sum, cardValues, GameRandom.Range(minCards, maxCards + 1), MostTries);
        return [.. (lots ?? []).Select(cards =>
        {
            Supervisor drawn = DrawNewFirst(fresh, candidates);
            RewardType type = RewardTypeUtils.RewardTypeFromSupervisorType(drawn.MetaModule!.SupervisorType);
            return ChestRewardGeneratorUtils.CreateReward(chest, type, cards, drawn);
        })];
    }

    /// <summary>Of each plan the piece that the player has least of.</summary>
    private List<ChestReward> DrawPieces(ChestCSO chest)
    {
        int count = GameRandom.Range(minCards, maxCards + 1), left = GameRandom.Range(minCardValueSum, maxCardValueSum + 1);
        List<Blueprint> plans = [.. (chest.World?.ConstructionManager?.Blueprints?.Blueprints ?? [])
            .Where(static plan => plan is { IsAvailableInChest: true, IsSoftAvailable: true }).RandomShuffle()!.Take(count)];
        List<ChestReward> pieces = [];
        for (int i = 0; plans.Count > 0 && i < count && left > 0; i++)
        {
            Blueprint plan = i < plans.Count ? plans[i] : plans.GetRandom<Blueprint>()!;
            int piece = Enumerable.Range(0, plan.info.PiecesCount).RandomShuffle()!.MinBy(plan.GetPieceCount);
            int amount = cardValues.Where(value => value <= left).ToList() is { Count: > 0 } fitting ? fitting.GetRandom<int>() : 1;
            pieces.Add(ChestRewardGeneratorUtils.CreateRewardWithBlueprint(chest, piece, amount, plan));
            left -= amount;
        }
        return pieces;
    }
}
