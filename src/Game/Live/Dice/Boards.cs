using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace BoardGame.RollDice;

public enum BoardType
{
    NormalBoard = 1,
    JackpotBoard = 2,
}

/// <summary>The boards of a game. The first that is open is played on.</summary>
[BeginsAfter(typeof(BoardCSO))]
public sealed class BoardManagerCSO : ComposedSO
{
    /// <summary>The last one is always open.</summary>
    public List<BoardCSO> boards = [];

    public IReadOnlyList<BoardCSO> Boards => boards;

    [field: Reset] public BoardCSO? ActivedBoard { get; private set; }

    /// <summary>Listeners show the way to the other board, and then open it. If there are none, it opens at once.</summary>
    public CallbackList<BoardManagerCSO> OnChangeBoardStarted { get; set; } = new();

    public CallbackList<BoardManagerCSO> OnActiveBoardChanged { get; set; } = new();

    public bool IsShown => OnChangeBoardStarted.Callbacks is { Count: > 0 };

    /// <summary>The player sees the way to the other board.</summary>
    [field: Reset] public bool IsBoardChanging { get; private set; }

    public BoardCSO FindOpenBoard() => boards.Find(static board => board.ActiveCondition is null or { Meets: true })!;

    public void InvokeChangeBoardStarted()
    {
        IsBoardChanging = true;
        if (IsShown) OnChangeBoardStarted.Invoke(this);
        else RefreshActivedBoard();
    }

    public void RefreshActivedBoard()
    {
        IsBoardChanging = false;
        Activate(FindOpenBoard());
    }

    protected override IEnumerable<IComposable> GenerateChildren() => boards;

    protected override void DoResume()
    {
        base.DoResume();
        Choose();
        // Something may have opened or closed a board meanwhile.
        Listen(Universe.OnWorldSwitched, () =>
        {
            if (World.Shown == World && !IsBoardChanging) Choose();
        });
    }

    /// <summary>A cart that was on its way when the player left arrives first.</summary>
    private void Choose() =>
        Activate(boards.Find(static board => !board.MoveChainManager.IsCompleted) ?? FindOpenBoard());

    private void Activate(BoardCSO board)
    {
        if (board == ActivedBoard) return;
        ActivedBoard = board;
        OnActiveBoardChanged.Invoke(this);
    }
}

/// <summary>A ring of fields, and the cart that goes round on it.</summary>
public sealed class BoardCSO : ComposedSO
{
    /// <summary>This total leads to the field of the same number.</summary>
    public const int LuckyTotal = 7;

    public BoardType boardType = BoardType.NormalBoard;

    [Needed] public OperatorCSO_RollDice rollDiceOperator = null!;
    [Needed] public MoveChainManagerCSO moveChainManager = null!;

    /// <summary>The field is open while this is met; always, if left out.</summary>
    public AConditionCSO? activeCondition;

    public ActionCSO? onALapCompletedAction, on10LapCompletedAction;

    /// <summary>What lies on the fields: the first that is available counts. All have as many fields.</summary>
    public List<BoardConfigCSO> configs = [];

    private bool _isPause;

    public BoardType BoardType => boardType;

    public OperatorCSO_RollDice Operator => rollDiceOperator;

    public MoveChainManagerCSO MoveChainManager => moveChainManager;

    public AConditionCSO? ActiveCondition => activeCondition;

    [field: Saved("CompletedLap")] public int CompletedLap { get; private set; }

    /// <summary>The cart stops at the next field.</summary>
    public bool IsPause
    {
        get => _isPause;
        set
        {
            if (value == _isPause) return;
            _isPause = value;
            OnBoardTogglePause.Invoke(this);
        }
    }

    public CallbackList<BoardCSO> OnBoardTogglePause { get; set; } = new();

    public CallbackList<BoardCSO> OnLapCompleted { get; set; } = new();

    /// <summary>Raised before the player gets what lies there.</summary>
    public CallbackList<Cell> OnCartStopped { get; set; } = new();

    /// <summary>Called with what lies on a field, and what became of the rewards.</summary>
    public CallbackList<CellResultElementCSO_WithReward, IReadOnlyList<GivenRewardData>> OnRewardsGiven { get; set; } = new();

    /// <summary>All fields from the start on, as the cart goes.</summary>
    public IReadOnlyList<Cell> Cells => field ??= [.. configs[0].cellConfigs.Select(static (_, i) => new Cell(i))];

    /// <summary>The field where the cart would stop.</summary>
    public Cell CellAfter(int total) => GetCell(total == LuckyTotal ? total : MoveChainManager.CellIndex + total);

    public Cell GetCell(int index) => Cells[ValidateIndex(index)];

    public int ValidateIndex(int index) => (index % Cells.Count + Cells.Count) % Cells.Count;

    /// <summary>Notes that the cart has passed the start.</summary>
    public void CompleteAlap()
    {
        CompletedLap++;
        GetCell(0).Finish();
        onALapCompletedAction?.TriggerAction();
        if (CompletedLap % 10 == 0) on10LapCompletedAction?.TriggerAction();
        OnLapCompleted.Invoke(this);
    }

    /// <summary>Makes every prize on the board winnable again.</summary>
    public void ResetAllCell()
    {
        foreach (ACellResultElementCSO element in configs.SelectMany(static config => config.Elements)) element.ResetElement();
        RefreshCells();
    }

    /// <summary>Begins anew, with the cart at the start.</summary>
    public void StartAnew()
    {
        ResetAllCell();
        MoveChainManager.SetCellIndex(0);
    }

    protected override IEnumerable<IComposable> GenerateChildren() => [rollDiceOperator, moveChainManager, .. configs];

    protected override void DoResume()
    {
        base.DoResume();
        foreach (BoardConfigCSO config in configs) Listen(config.availableCondition, RefreshCells);
        RefreshCells();
    }

    private void RefreshCells()
    {
        BoardConfigCSO? config = configs.Find(static config => config.availableCondition is null or { Value: true });
        foreach (Cell cell in Cells) cell.SetCellResultSequence(config?.cellConfigs[cell.Index].resultElementSequence);
    }
}

/// <summary>What lies on the fields of a board.</summary>
public sealed class BoardConfigCSO : ComposedSO
{
    /// <summary>The board can be had while this is true; always, if left out.</summary>
    public BoolCSO? availableCondition;

    /// <summary>What lies on the fields, one entry for each.</summary>
    public List<CellConfig> cellConfigs = [];

    public IEnumerable<ACellResultElementCSO> Elements => cellConfigs.SelectMany(static cell => cell.resultElementSequence);

    protected override IEnumerable<IComposable> GenerateChildren() => Elements;
}

/// <summary>The first that is there counts.</summary>
public sealed class CellConfig
{
    public List<ACellResultElementCSO> resultElementSequence = [];
}

/// <summary>A field of a board.</summary>
public sealed class Cell(int index)
{
    private IReadOnlyList<ACellResultElementCSO> _cellResultSequence = [];

    /// <summary>The field's place on the board, counted from the start.</summary>
    public int Index => index;

    /// <summary>Null once everything was won.</summary>
    public ACellResultElementCSO? CurrentResultElement { get; private set; }

    public CellResultType ResultType => CurrentResultElement?.ResultType ?? CellResultType.None;

    /// <summary>The reward as large as it would be now; null if there is none.</summary>
    public GivingRewardData? DisplayedReward => (CurrentResultElement as CellResultElementCSO_WithReward)?.DisplayedReward;

    public CallbackList<Cell> OnCellResultElementChanged { get; set; } = new();

    /// <param name="sequence">Null leaves it as it is.</param>
    public void SetCellResultSequence(IReadOnlyList<ACellResultElementCSO>? sequence)
    {
        _cellResultSequence = sequence ?? _cellResultSequence;
        ACellResultElementCSO? current = _cellResultSequence.FirstOrDefault(static element => element.IsActivated);
        if (current == CurrentResultElement) return;
        CurrentResultElement = current;
        OnCellResultElementChanged.Invoke(this);
    }

    /// <summary>Called when the cart has stopped here.</summary>
    public void Finish()
    {
        CurrentResultElement?.ProcessResult();
        SetCellResultSequence(null);
    }
}
