using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace BoardGame.RollDice;

/// <summary>The sides that all dice of a game have.</summary>
public sealed class DiceConfig : ComposedSO
{
    public List<DiceSide> sides = [];

    public sealed class DiceSide
    {
        /// <summary>The number by which code asks for this side.</summary>
        public int sideIndex;

        /// <summary>How many pips it has.</summary>
        public int sideValue;

        /// <summary>Turned like this, the die shows it.</summary>
        public Vector3 localEulerRotation;
    }
}

/// <summary>A die on the table. It is saved as it lies.</summary>
public sealed class DiceVariableDoubleCSO : DoubleCSO
{
    /// <summary>The place among the sides of the one that a new player sees. The dice of a game should show different ones: a double brings a throw.</summary>
    public double startValue;

    [Needed] public DiceConfig config = null!;

    [field: Saved("CurrentValue", Start = nameof(startValue), Always = true)] public double CurrentValue { get; private set; }

    public override double Value => CurrentValue;

    public DiceConfig.DiceSide Dice => config.sides[(int)CurrentValue];

    /// <summary>True from the throw until the view has shown its end.</summary>
    [field: Reset] public bool IsRolling { get; private set; }

    /// <summary>For developers: it falls like this until somebody clears it.</summary>
    public double? DebugForceValue { get; set; }

    /// <summary>Listeners show the throw, and say when it is over. If there are none, it is over at once.</summary>
    public CallbackList<DiceVariableDoubleCSO> OnDiceValueChanged { get; set; } = new();

    /// <summary>The player can read it already.</summary>
    public CallbackList<DiceVariableDoubleCSO> OnBeforeRollComplete { get; set; } = new();

    public CallbackList<DiceVariableDoubleCSO> OnRollCompleted { get; set; } = new();

    /// <summary>Throws the die so that it will show this side.</summary>
    public void SetDiceSideIndex(int index)
    {
        (CurrentValue, IsRolling) = (config.sides.FindIndex(side => side.sideIndex == index), true);
        if (OnDiceValueChanged.Callbacks is { Count: > 0 }) OnDiceValueChanged.Invoke(this);
        else CompleteRoll();
        InvokeValueChanged();
    }

    public void BeforeCompleteRoll() => OnBeforeRollComplete.Invoke(this);

    public void CompleteRoll()
    {
        if (!IsRolling) return;
        IsRolling = false;
        OnRollCompleted.Invoke(this);
    }
}

/// <summary>Fills up until another board opens.</summary>
public sealed class JackpotPointCSO : VariableDoubleCSO
{
    public int maxPoint = 10;

    /// <summary>The board that opens when the points are full. It begins anew each time.</summary>
    public BoardCSO? opens;

    public bool IsFull => Value >= maxPoint;

    public override void SetCurrentValue(double value)
    {
        // The board begins anew before listeners hear that it opens.
        if (!IsFull && value >= maxPoint) opens?.StartAnew();
        base.SetCurrentValue(value);
    }

    /// <summary>Stays full until somebody empties it.</summary>
    public void AddPoint()
    {
        if (!IsFull) AddCurrentValue(1);
    }

    /// <summary>Counts totals of 7 and doubles.</summary>
    public void CountThrow()
    {
        RollDiceBoardGameManager game = RequireNearestParent<RollDiceBoardGameManager>();
        if (game.Total == BoardCSO.LuckyTotal || game.IsDouble) AddPoint();
    }
}
