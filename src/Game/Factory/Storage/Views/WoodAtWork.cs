using Engine;
using KZRA.Core.Poolings;
using Quenlatch.Tools;

namespace Brackwen.PackageFeature;

/// <summary>
/// A piece of wood on its way along a tool: what has passed has its new surface. Both looks lie along z around their middle, the end at
/// positive z goes first.
/// </summary>
public sealed class TextureBlender : SceneComponent
{
    [Needed] public SceneModel before = null!;
    [Needed] public SceneModel after = null!;

    public PeelingLog.BlendMode mode;

    public void UpdateVisualByProgress(float progress)
    {
        float done = Math.Clamp(progress, 0, 1);
        if (mode == PeelingLog.BlendMode.FROM_TWO_END)
        {
            Show(before, 1 - done, 0);
            Show(after, 1, 0);
            return;
        }
        ShowRest(before, done, LengthOf(after));
        Show(after, done, LengthOf(before) * (1 - done) / 2);
    }

    /// <summary>Shows the part that has not passed yet, of something of a given length.</summary>
    internal static void ShowRest(SceneModel look, float done, float length) => Show(look, 1 - done, -length * done / 2);

    internal static float LengthOf(SceneModel look) => look.Model?.Mesh.Box.Size.Z ?? 0;

    private static void Show(SceneModel look, float part, float middle)
    {
        look.Object.Active = part > 0;
        look.Transform.LocalScale = new(1, 1, part);
        look.Transform.LocalPosition = look.Transform.LocalPosition with { Z = middle };
    }
}

/// <summary>Wood that gets a new surface in one pass: a log that is peeled, a board that is planed.</summary>
public sealed class PeelingLog : AProgressPackage2RootView
{
    [Needed] public TextureBlender surface = null!;

    public enum BlendMode { END_TO_END = 0, FROM_TWO_END = 1 }

    public void SetBlendindMode(BlendMode mode)
    {
        surface.mode = mode;
        UpdateVisual();
    }

    public override void ResetVisual() => UpdateVisual();

    protected override void UpdateVisual() => surface.UpdateVisualByProgress(Progress);

    /// <summary>The next machine may work in another way.</summary>
    protected override void OnTeardown()
    {
        base.OnTeardown();
        surface.mode = BlendMode.END_TO_END;
    }
}

/// <summary>A board that is sanded on its upper side, then turned for the other one.</summary>
public sealed class SandingBoard : AProgressPackage2RootView
{
    private const float TurningSeconds = 0.5f;

    [Needed] public TextureBlender upperBoard = null!;
    [Needed] public TextureBlender lowerBoard = null!;

    /// <summary>The part that turns over.</summary>
    [Needed] public Transform board = null!;

    private bool _isTurned, _sandsBothFaces;

    /// <summary>For machines that do so; the board does not turn then.</summary>
    public void SetUpToSandBothFacesAtOnce()
    {
        _sandsBothFaces = true;
        UpdateVisual();
    }

    public override void ResetVisual()
    {
        Tweens.Kill(this);
        _sandsBothFaces = false;
        _isTurned = Progress >= 0.5f;
        board.LocalRotation = GetRotation();
        UpdateVisual();
    }

    protected override void UpdateVisual()
    {
        if (_sandsBothFaces)
        {
            upperBoard.UpdateVisualByProgress(Progress);
            lowerBoard.UpdateVisualByProgress(Progress);
            return;
        }
        upperBoard.UpdateVisualByProgress(Progress * 2);
        lowerBoard.UpdateVisualByProgress(Progress * 2 - 1);
        if (_isTurned != Progress >= 0.5f) FlipTheBoard();
    }

    private void FlipTheBoard()
    {
        _isTurned = !_isTurned;
        Tweens.Kill(this);
        board.TweenLocalRotate(GetRotation(), TurningSeconds).Id(this).Link(Object);
    }

    private Quaternion GetRotation() => Quaternion.Euler(0, 0, _isTurned ? 180 : 0);
}

/// <summary>A log that is squared: one rounded side after another flies off, and the log turns on to the next.</summary>
public sealed class SquareMillingLog : AProgressPackage2RootView
{
    private const float TurningSeconds = 0.3f, FlyingSeconds = 0.5f, FlyingHeight = 5, FlyingWidth = 4;

    /// <summary>Around the squared log, in the order in which they go.</summary>
    public List<SceneObject> barks = [];

    /// <summary>The piece that flies off with a cut.</summary>
    [Needed] public SceneObject slab = null!;

    /// <summary>The part that turns from cut to cut.</summary>
    [Needed] public Transform log = null!;

    /// <summary>What the squared log becomes with the last cut, if that is something else.</summary>
    public SceneObject? core;
    public SceneObject? squaredLog;

    private int _cutCount;
    private bool _verticalBlade;
    private CantingMode _mode;

    public enum CantingMode { CuttingBarks_OneByOne = 0, CuttingBarks_AllAtOnce = 10 }

    /// <summary>The blade stands beside the log: another side goes first.</summary>
    public bool VerticalBlade
    {
        get => _verticalBlade;
        set
        {
            _verticalBlade = value;
            ResetVisual();
        }
    }

    /// <summary>Sets how the log is sawn. With a blade on each side, it goes through without a turn.</summary>
    public void SetCantingMode(CantingMode mode)
    {
        _mode = mode;
        ResetVisual();
    }

    public override void ResetVisual()
    {
        Tweens.Kill(this);
        ShowAtOnce();
    }

    protected override void UpdateVisual()
    {
        if (_mode == CantingMode.CuttingBarks_AllAtOnce)
        {
            ShowAtOnce();
            return;
        }
        int count = CountCuts();
        if (count == _cutCount) return;
        for (; _cutCount < count; _cutCount++) Cut(GetBark(_cutCount));
        ShowCore();
        Tweens.Kill(this);
        log.TweenLocalRotate(GetRotation(), TurningSeconds).Id(this).Link(Object);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        (_verticalBlade, _mode) = (false, CantingMode.CuttingBarks_OneByOne);
    }

    private SceneObject GetBark(int index) => barks[VerticalBlade ? (index + 1) % barks.Count : index];

    private int CountCuts() => _mode == CantingMode.CuttingBarks_AllAtOnce
        ? MillingLog.CountDone(Progress, 1) * barks.Count
        : MillingLog.CountDone(Progress, barks.Count);

    private Quaternion GetRotation() => Quaternion.Euler(0, 0, -360f / barks.Count * _cutCount);

    private void ShowAtOnce()
    {
        _cutCount = CountCuts();
        for (int i = 0; i < barks.Count; i++)
        {
            SceneModel bark = GetBark(i).Get<SceneModel>()!;
            float done = i < _cutCount ? 1 : _mode == CantingMode.CuttingBarks_AllAtOnce ? Progress : 0;
            TextureBlender.ShowRest(bark, done, TextureBlender.LengthOf(bark));
        }
        log.LocalRotation = GetRotation();
        ShowCore();
    }

    private void ShowCore()
    {
        if (core.Exists() && squaredLog.Exists()) (squaredLog.Active, core.Active) = (_cutCount < barks.Count, _cutCount == barks.Count);
    }

    private void Cut(SceneObject bark)
    {
        bark.Active = false;
        SceneObject piece = ObjectPooling.Spawn(slab)!;
        Transform place = piece.Transform;
        place.SetPlace(bark.Transform.Position, bark.Transform.Rotation);
        place.TweenJump((place.Position - Transform.Right * FlyingWidth) with { Y = 0 }, FlyingHeight, FlyingSeconds).Link(piece);
        place.TweenScale(0.1f, FlyingSeconds).From(Vector3.One).Ease(Ease.InExpo).Link(piece).OnCompleted(() => ObjectPooling.DespawnOrDestroy(piece));
    }
}

/// <summary>Wood that is sawn into boards, from above.</summary>
public sealed class MillingLog : AProgressPackage2RootView
{
    // Machines stop just short of the end until there is room for the product.
    private const float Slack = 0.05f;

    [Needed] public SceneObject log = null!;
    public int numBoards = 3;

    /// <summary>How far a board that is cut lies from the one below it.</summary>
    public Vector3 gap;

    /// <summary>The material of the cut faces.</summary>
    public Material? material;

    private readonly List<Transform> _boards = [];

    public static int CountDone(float progress, int steps) => (int)(Math.Clamp(progress, 0, 1) * steps + Slack);

    public override void ResetVisual()
    {
        if (_boards.Count == 0) Cut();
        UpdateVisual();
    }

    protected override void UpdateVisual()
    {
        int count = CountDone(Progress, numBoards);
        for (int i = 0; i < count; i++) _boards[i].LocalPosition = _boards[^1].LocalPosition + (numBoards - 1 - i) * gap;
        for (int i = count; i < numBoards - 1; i++) _boards[i].LocalPosition = _boards[^1].LocalPosition;
    }

    /// <summary>Cuts the boards once, for all work that this copy will show: that takes longer than moving them.</summary>
    private void Cut()
    {
        Box box = log.Get<SceneMesh>()!.LocalBox;
        for (int i = numBoards - 1; i > 0; i--)
        {
            Vector3 anchor = log.Transform.PointToWorld(new(0, box.Min.Y + box.Size.Y * i / numBoards, 0));
            _boards.Add(MeshCutter.Cut(log, anchor, log.Transform.Up, capMaterial: material)[1]!.Transform);
        }
        _boards.Add(log.Transform);
    }
}
