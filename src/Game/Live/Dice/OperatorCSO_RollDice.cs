using System.Collections;
using Brackwen;
using Engine;
using OstrelExtra.Composition;
using RollType = BoardGame.RollDice.RollDiceBoardGameManager.RollType;

namespace BoardGame.RollDice;

/// <summary>Throws the dice of a board: pays, throws, lets the cart travel, and goes on with what came of it. One throw at a time.</summary>
public sealed class OperatorCSO_RollDice : SequenceCSO
{
    /// <summary>The steps that finish a throw which was interrupted.</summary>
    [Authored] private List<SequenceCSO> _continueRollNodes = [];

    [Reset] private readonly List<RollType> _queuedRollTypes = [];

    private Routine? _run;

    [field: Saved("LastRollType", Always = true)] public RollType LastRollType { get; private set; } = RollType.Free;

    public void RunOperator(RollType rollType) => Begin(rollType, Nodes);

    /// <summary>Finishes the throw that was cut off.</summary>
    public void ContinueBoard() => Begin(LastRollType, _continueRollNodes);

    /// <summary>Lets another throw follow this one.</summary>
    public void AddRollType(RollType type) => _queuedRollTypes.Add(type);

    protected override void HandleSequenceBreak() => IsBreaked = true;

    protected override void DoPause()
    {
        base.DoPause();
        _run?.Stop();
    }

    private void Begin(RollType rollType, IReadOnlyList<SequenceCSO> nodes)
    {
        if (_run is not { IsRunning: true }) _run = Executor.Instance.StartCoroutine(RunAll(rollType, nodes));
    }

    private IEnumerator RunAll(RollType rollType, IReadOnlyList<SequenceCSO> nodes)
    {
        while (true)
        {
            LastRollType = rollType;
            yield return Run(new(rollType), nodes);
            if (_queuedRollTypes.Count == 0) yield break;
            (rollType, nodes) = (_queuedRollTypes[0], Nodes);
            _queuedRollTypes.RemoveAt(0);
        }
    }
}

/// <summary>Pays for a throw in the way that was chosen. If that fails, nothing is thrown.</summary>
public sealed class StageCSO_PurchasingRoll : SequenceCSO
{
    protected override bool ShouldRun(RollSequenceRunData runData) => runData.RollType != RollType.None;

    protected override void HandleSequenceBreak() => IsBreaked = true;
}

/// <summary>Throws the dice, and waits until they lie still.</summary>
public sealed class StageCSO_Roll : SequenceCSO
{
    [Needed] public DiceValueCalculator valueCalc = null!;

    /// <summary>The dice show their new sides.</summary>
    public DesignerEvent? OnCalculated;

    protected override bool ShouldRun(RollSequenceRunData runData) => runData.RollType != RollType.None;

    protected override IEnumerator OnBeforeNodes(RollSequenceRunData runData)
    {
        foreach ((DiceVariableDoubleCSO dice, int side) in valueCalc.Calculate(Game.Dices)) dice.SetDiceSideIndex(side);
        Board.MoveChainManager.AddThrow(Game.Total);
        OnCalculated?.Invoke();
        GiveGrandPoint();
        // What was paid and what came of it happens in one frame, so no save can come between.
        SaveLoadStatics.RequestSave(SaveRequestSource.RollDice);
        yield return Wait.While(() => Game.Dices.Any(static dice => dice.IsRolling));
    }

    protected override IEnumerable<IComposable> GenerateChildren() => [.. base.GenerateChildren(), valueCalc];

    private void GiveGrandPoint()
    {
        RewardValue point = new(RewardType.GrandPoint, 1);
        point.GiveReward(World, out GivenRewardData given);
        UniversalActionManager.BroadcastUniversal(new GrandContestFeature.GrandPointFXFromDiceAction(point, given));
    }
}

/// <summary>Lets the cart travel, and waits until it has arrived.</summary>
public sealed class StageCSO_BoardMovement : SequenceCSO
{
    protected override IEnumerator OnAfterNodes(RollSequenceRunData runData)
    {
        Board.MoveChainManager.TryStartMovement();
        yield return Wait.Until(() => Board.MoveChainManager.IsCompleted);
    }
}

/// <summary>Decides what follows a throw. A step that brings another throw or another board keeps out the steps behind it.</summary>
public sealed class StageCSO_PostRoll : SequenceCSO;
