using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

namespace BoardGame.RollDice;

/// <summary>A way that the cart still has to go, as a number of fields; negative if it goes backwards.</summary>
public sealed class StepByStepDiceMoveChain : SavedRecord
{
    public StepByStepDiceMoveChain(int steps) => RemainingSteps = steps;

    [field: Saved("RemainingStep")] public int RemainingSteps { get; private set; }

    /// <summary>The field where the latest step began.</summary>
    [field: Saved("PreviousIndex")] public int PreviousIndex { get; private set; }

    public bool IsCompleted => RemainingSteps == 0;

    public void OnMoved(int previousIndex) => (RemainingSteps, PreviousIndex) = (RemainingSteps - Math.Sign(RemainingSteps), previousIndex);
}

/// <summary>A way that a field sends the cart.</summary>
public sealed class StepByStepDiceMoveChainCSO : ComposedSO
{
    /// <summary>In place of the other.</summary>
    public IntCSO? step;

    public int fixedStep;

    public int Step => step?.Value ?? fixedStep;
}

/// <summary>Where the cart of a board stands, and where it still has to go.</summary>
public sealed class MoveChainManagerCSO : ComposedSO
{
    private const string MovesKey = "MoveChains", TypeKey = "Type", DataKey = "Data", StepByStep = "StepByStep";

    [Reset] private readonly List<StepByStepDiceMoveChain> _moveChains = [];

    /// <summary>The field of the cart. It changes at each step, so that after a restart the cart goes on from there.</summary>
    [field: Saved("CellIndex")] public int CellIndex { get; private set; }

    /// <summary>Listeners show the steps, and call <see cref="Step"/> for each. If there are none, the cart arrives at once.</summary>
    public CallbackList<MoveChainManagerCSO> OnMovementStarted { get; set; } = new();

    public CallbackList<MoveChainManagerCSO> OnMovementCompleted { get; set; } = new();

    /// <summary>In turn; the first is under way.</summary>
    public IReadOnlyList<StepByStepDiceMoveChain> MoveChains => _moveChains;

    public bool IsCompleted => _moveChains.Count == 0;

    private BoardCSO Board => field ??= RequireNearestParent<BoardCSO>();

    public void AddMoveChain(StepByStepDiceMoveChainCSO move) => _moveChains.Add(new(move.Step));

    /// <summary>Seven leads to the same field from everywhere, by way of the start.</summary>
    public void AddThrow(int total) =>
        _moveChains.Add(new(total == BoardCSO.LuckyTotal ? Board.Cells.Count - CellIndex + total : total));

    public void SetCellIndex(int value) => CellIndex = value;

    public void TryStartMovement()
    {
        if (IsCompleted) return;
        if (OnMovementStarted.Callbacks is { Count: > 0 }) OnMovementStarted.Invoke(this);
        else FinishMovement();
    }

    public void FinishMovement()
    {
        while (!IsCompleted) Step();
    }

    /// <summary>Begins the next step; at the end of the way the player gets what lies there, which can send the cart on.</summary>
    /// <returns>False if the cart stays for the moment.</returns>
    public bool Step()
    {
        StepByStepDiceMoveChain move = _moveChains[0];
        // The step before led over the start.
        if (CellIndex == 0 && move.PreviousIndex == Board.Cells.Count - 1) Board.CompleteAlap();
        if (move.IsCompleted)
        {
            // First, so that whatever happens then it is paid once.
            _moveChains.RemoveAt(0);
            Cell reached = Board.GetCell(CellIndex);
            Board.OnCartStopped.Invoke(reached);
            reached.Finish();
            if (IsCompleted) OnMovementCompleted.Invoke(this);
            return false;
        }
        int previous = CellIndex;
        CellIndex = Board.ValidateIndex(previous + Math.Sign(move.RemainingSteps));
        move.OnMoved(previous);
        return true;
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.Set(MovesKey, _moveChains.ConvertAll(static move =>
        {
            PersistentData record = new(), steps = new();
            move.SavePersistentData(steps);
            record.Set(TypeKey, StepByStep);
            record.Set(DataKey, steps);
            return record;
        }));
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _moveChains.Clear();
        foreach (PersistentData record in data.Get<List<PersistentData>?>(MovesKey) ?? [])
        {
            StepByStepDiceMoveChain move = new(0);
            move.LoadPersistentData(record.Get<PersistentData>(DataKey));
            _moveChains.Add(move);
        }
    }
}
