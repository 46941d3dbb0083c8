using Engine;
using KZRA.Core;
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
