using Engine;
using KZRA.Core;
using OstrelExtra;
using OstrelExtra.Composition;

namespace BoardGame.RollDice;

/// <summary>Says how the dice fall. By itself each side comes as often as any other.</summary>
public class DiceValueCalculator : ComposedSO
{
    [Needed] public DiceConfig config = null!;

    /// <summary>While it holds, the dice show this total.</summary>
    public BoolCSO? isFirstRoll;

    public int firstDiceSum;

    protected BoardCSO Board => field ??= RequireNearestParent<BoardCSO>();

    /// <returns>Which side each die shows.</returns>
    public IReadOnlyDictionary<DiceVariableDoubleCSO, int> Calculate(IReadOnlyList<DiceVariableDoubleCSO> dices)
    {
        if (dices.All(static dice => dice.DebugForceValue != null)) return dices.ToDictionary(static dice => dice, dice => SideOf((int)dice.DebugForceValue!));
        return isFirstRoll is { Value: true } ? Split(dices, firstDiceSum) : Throw(dices);
    }

    protected virtual IReadOnlyDictionary<DiceVariableDoubleCSO, int> Throw(IReadOnlyList<DiceVariableDoubleCSO> dices) =>
        dices.ToDictionary(static dice => dice, _ => config.sides.GetRandom()!.sideIndex);

    /// <summary>Sides that make up a total, drawn one after another from those that leave enough for the others.</summary>
    protected IReadOnlyDictionary<DiceVariableDoubleCSO, int> Split(IReadOnlyList<DiceVariableDoubleCSO> dices, int total)
    {
        Dictionary<DiceVariableDoubleCSO, int> sides = [];
        (int least, int most) = Range(1);
        foreach (DiceVariableDoubleCSO dice in dices)
        {
            int others = dices.Count - sides.Count - 1;
            DiceConfig.DiceSide side = config.sides.FindAll(side => side.sideValue >= total - others * most && side.sideValue <= total - others * least)
                .GetRandom()
                ?? throw Failure($"No dice of {config} make {total}");
            sides[dice] = side.sideIndex;
            total -= side.sideValue;
        }
        return sides;
    }

    /// <summary>The lowest and the highest total that a number of dice can show.</summary>
    protected (int Least, int Most) Range(int dices) =>
        (dices * config.sides.Min(static side => side.sideValue), dices * config.sides.Max(static side => side.sideValue));

    private int SideOf(int value) => config.sides.Find(side => side.sideValue == value)!.sideIndex;
}

/// <summary>Leads to fields of a rarity that it draws first.</summary>
public sealed class DiceValueCalculator_NormalBoard : DiceValueCalculator
{
    public enum CellRarity
    {
        Common = 0,
        Medium = 1,
        Rare = 2,
    }

    public List<RewardRarityConfig> rarityConfigs = [];

    protected override IReadOnlyDictionary<DiceVariableDoubleCSO, int> Throw(IReadOnlyList<DiceVariableDoubleCSO> dices)
    {
        (int least, int most) = Range(dices.Count);
        CellRarity drawn = new WeightedList<CellRarity>(rarityConfigs.Select(static config => (config.rarity, config.weight))).GetRandom();
        ILookup<CellRarity, int> totals = Enumerable.Range(least, most - least + 1)
            .ToLookup(total => RarityOf(Board.GetCell(Board.MoveChainManager.CellIndex + total)));
        CellRarity? found = rarityConfigs.Select(static config => config.rarity).Prepend(drawn).Cast<CellRarity?>()
            .FirstOrDefault(rarity => totals.Contains(rarity!.Value));
        return Split(dices, found is { } reachable ? totals[reachable].GetRandom() : least);
    }

    private CellRarity RarityOf(Cell cell)
    {
        if (cell.ResultType is CellResultType.Move or CellResultType.Back) return CellRarity.Common;
        RewardType reward = cell is { ResultType: CellResultType.Reward or CellResultType.GrandReward, DisplayedReward: { } shown } ? shown.Type
            : RewardType.None;
        return rarityConfigs.Find(config => config.rewardTypes.Contains(reward))?.rarity ?? CellRarity.Common;
    }

    public sealed class RewardRarityConfig
    {
        public CellRarity rarity;
        public float weight = 1;
        public List<RewardType> rewardTypes = [];
    }
}

/// <summary>Keeps the grand prize for the end: what would lead there is thrown again, until nothing else is left. Then everything leads there.</summary>
public sealed class DiceValueCalculator_JackpotBoard : DiceValueCalculator
{
    /// <summary>How many more throws may be repeated. <see cref="rerollCount"/> counts those that were.</summary>
    [Needed] public RemainingCSO remaining = null!;

    [Needed] public VariableDoubleCSO rerollCount = null!;

    protected override IReadOnlyDictionary<DiceVariableDoubleCSO, int> Throw(IReadOnlyList<DiceVariableDoubleCSO> dices)
    {
        if (!Board.Cells.Any(static cell => cell.ResultType == CellResultType.Reward)) return Split(dices, GetRandomTotalForGrandPrize(dices.Count));
        while (true)
        {
            IReadOnlyDictionary<DiceVariableDoubleCSO, int> thrown = base.Throw(dices);
            int total = thrown.Values.Sum(index => config.sides.Find(side => side.sideIndex == index)!.sideValue);
            if (!LeadsToGrandPrize(Board.CellAfter(total)) || remaining.Value <= 0) return thrown;
            rerollCount.AddCurrentValue(1);
            if (remaining.Value <= 0) return thrown;
        }
    }

    /// <summary>Seven does, and near fields that push on to it.</summary>
    private int GetRandomTotalForGrandPrize(int dices) => Enumerable.Range(Range(dices).Least, BoardCSO.LuckyTotal)
        .Where(total => total == BoardCSO.LuckyTotal
            || total < Range(1).Most && Board.CellAfter(total) is { CurrentResultElement: CellResultElementCSO_WithAction } near && LeadsToGrandPrize(near))
            .GetRandom();

    /// <summary>Whether a field leads to the grand prize, also by way of others.</summary>
    private bool LeadsToGrandPrize(Cell cell)
    {
        HashSet<Cell> visited = [];
        while (visited.Add(cell) && cell.CurrentResultElement is CellResultElementCSO_WithAction { Move: { } move })
            cell = Board.GetCell(cell.Index + move.Step);
        return cell.ResultType == CellResultType.GrandReward;
    }
}
