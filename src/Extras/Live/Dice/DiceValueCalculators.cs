using Engine;
using KZRA.Core;
using OstrelExtra;
using OstrelExtra.Composition;

namespace BoardGame.RollDice;

/// <summary>Lets the dice lead to fields of a rarity that it draws first.</summary>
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
