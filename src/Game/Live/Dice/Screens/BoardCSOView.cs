using Engine;
using KZRA.Core.MVC;
using Varrow.Scripts.SoundManager;

namespace BoardGame.RollDice;

/// <summary>The fields of a board, and the cart that jumps from one to the next.</summary>
public sealed class BoardCSOView : View<BoardCSO>
{
    /// <summary>Which board it shows.</summary>
    public BoardType boardType = BoardType.NormalBoard;

    [Needed] public CellCSOView field = null!;

    /// <summary>Where the fields lie, from the start on.</summary>
    public List<Vector3> places = [];

    [Needed] public TokenMovement token = null!;

    /// <summary>Lies where the cart will stop.</summary>
    [Needed] public SceneObject goal = null!;

    /// <summary>Comes with the grand prize.</summary>
    [Needed] public SceneObject joy = null!;

    /// <summary>The player sees what lies there before it moves the cart on.</summary>
    private const float Surprise = 0.3f;

    private readonly List<CellCSOView> _fields = [];

    private MoveChainManagerCSO Cart => Data!.MoveChainManager;

    protected override void Follow(BoardCSO data)
    {
        foreach (Cell cell in data.Cells)
        {
            if (cell.Index == _fields.Count) _fields.Add(field.Clone(Object));
            _fields[cell.Index].Transform.LocalPosition = places[cell.Index];
            _fields[cell.Index].Setup(cell);
        }
        token.Place(places[Cart.CellIndex]);
        joy.Active = false;
        ShowGoal();
        Listen(Cart.OnMovementStarted, Walk);
        Listen(data.OnBoardTogglePause, Walk);
        Listen(data.OnRewardsGiven, ShowRewards);
        Listen(data.Operator.OnStarted, ShowAmounts);
        Listen(data.Operator.OnCompleted, ShowAmounts);
        EndWith(() =>
        {
            foreach (CellCSOView view in _fields) view.TearDown();
            if (data.Operator.IsRunning) Cart.FinishMovement();
        });
    }

    private void Walk()
    {
        ShowGoal();
        if (token.IsMoving || Cart.IsCompleted || Data!.IsPause) return;
        float timescale = Data.RequireNearestParent<RollDiceBoardGameManager>().Timescale;
        int left = Math.Abs(Cart.MoveChains[0].RemainingSteps);
        if (Cart.Step()) token.MoveTokenToTarget(places[Cart.CellIndex], left, timescale, Walk);
        else this.Delay(Surprise * timescale, Walk);
    }

    private void ShowGoal()
    {
        goal.Active = !Cart.IsCompleted;
        if (goal.Active) goal.Transform.LocalPosition = places[Data!.ValidateIndex(Cart.CellIndex + Cart.MoveChains[0].RemainingSteps)];
    }

    private void ShowRewards(CellResultElementCSO_WithReward from, IReadOnlyList<GivenRewardData> givens)
    {
        if (_fields.Find(view => view.Data?.CurrentResultElement == from) is not { } field) return;
        field.Hop();
        joy.Active |= from.ResultType == CellResultType.GrandReward;
        // Beside the field, where there is room for boxes and cards.
        Vector3 place = RewardCommons.PlaceOnScreen(Vector3.LerpUnclamped(field.Transform.Position, Transform.Position, 0.3f));
        foreach (GivenRewardData given in givens) RewardCommons.SpawnUIFX(place, given, given.givingData.Type, given.givingData.Amount, withAmountText: true);
    }

    /// <summary>What is counted in seconds of work grows with the machines.</summary>
    private void ShowAmounts()
    {
        foreach (CellCSOView view in _fields) view.ShowAmount();
    }
}

/// <summary>A field, with what lies on it.</summary>
public sealed class CellCSOView : View<Cell>
{
    /// <summary>One of them is seen: the other once everything was won.</summary>
    [Needed] public SceneObject tile = null!, taken = null!;

    private View? _shown;

    public void ShowAmount() => _shown?.TriggerChangedAll();

    public void Hop()
    {
        Tweens.Finish(this);
        Transform.TweenPunchScale(Vector3.One * 0.25f, 0.4f, 2, 0.3f).Id(this);
    }

    protected override void Follow(Cell data)
    {
        Show();
        Listen(data.OnCellResultElementChanged, Show);
        EndWith(Clear);
    }

    private void Show()
    {
        Clear();
        ACellResultElementCSO? lies = Data!.CurrentResultElement;
        (tile.Active, taken.Active) = (lies != null, lies == null);
        _shown = lies?.resultView?.Clone(Object);
        _shown?.SetupGeneric(lies);
    }

    private void Clear()
    {
        _shown?.Object.Destroy();
        _shown = null;
    }
}

/// <summary>Shows a thing that lies on a field.</summary>
public sealed class CellResultElementCSOView : View<ACellResultElementCSO>
{
    public double Amount => (Data as CellResultElementCSO_WithReward)?.DisplayedReward.Amount ?? 0;

    /// <summary>How many fields it moves the cart.</summary>
    public string Way => $"{(Data as CellResultElementCSO_WithAction)?.Move?.Step ?? 0:+0;-0}";

    /// <summary>The one that the cart is on.</summary>
    public int Lap => (Data?.FindNearestParent<BoardCSO>()?.CompletedLap ?? 0) + 1;
}

/// <summary>The cart. It jumps, and turns where the way does.</summary>
public sealed class TokenMovement : SceneComponent
{
    /// <summary>Turns; the others on it look to the player.</summary>
    [Needed] public Transform body = null!;

    /// <summary>The seconds for a step. On long ways the first ones are faster.</summary>
    public float duration = 0.25f;

    private const float Height = 1.1f, Squash = 0.2f, Quickest = 0.3f;

    /// <summary>The cart slows down on this many last steps.</summary>
    private const int LastSteps = 4;

    public bool IsMoving { get; private set; }

    public void Place(Vector3 place)
    {
        Tweens.Kill(this);
        IsMoving = false;
        (Transform.LocalPosition, Transform.LocalScale) = (place, Vector3.One);
    }

    /// <param name="stepsLeft">With this one.</param>
    public void MoveTokenToTarget(Vector3 place, int stepsLeft, float timescale, Action stopped)
    {
        IsMoving = true;
        float seconds = duration * timescale * Math.Clamp(LastSteps / (float)stepsLeft, Quickest, 1);
        Vector3 start = Transform.LocalPosition, way = place - start;
        if (way.Length > 0.1f) body.LocalRotation = Quaternion.LookRotation(way);
        Tween.Number(0, 1, seconds, time =>
        {
            float arc = 4 * time * (1 - time);
            Transform.LocalPosition = Vector3.LerpUnclamped(start, place, time) + Vector3.Up * (Height * arc);
            float stretch = Squash * (arc - 0.5f);
            Transform.LocalScale = new(1 - stretch / 2, 1 + stretch, 1 - stretch / 2);
        }).Ease(Ease.Linear).Id(this).Link(this).OnCompleted(() =>
        {
            Place(place);
            SoundManager.Play(stepsLeft == 1 ? AudioClipLocatorEnum.StoragePush : AudioClipLocatorEnum.FootStep);
            stopped();
        });
    }
}
