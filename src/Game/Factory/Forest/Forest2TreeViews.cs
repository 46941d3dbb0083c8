using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.ForestFeature;

/// <summary>What the trees of a kind look like while they grow.</summary>
public sealed class Forest2TreeVisualConfig : AssetContentSaveless
{
    [Needed] public SupplySelector<View> cutRootStageModelSupply = null!;

    /// <summary>The looks of the stages, from the smallest up.</summary>
    public List<StageConfig> stageConfigs = [];

    /// <summary>What falls from it with each blow.</summary>
    public SupplySelector<ParticleEffect> shakeFXSupply = new();

    public ISupplySelector<View>? FindMatchingStageModelSupply(Forest2Tree tree)
    {
        if (tree.IsCut) return cutRootStageModelSupply;
        for (int i = stageConfigs.Count - 1; i >= 0; i--)
            if (stageConfigs[i].fromMaturity <= tree.Maturity || i == 0) return stageConfigs[i].stageModelSupply;
        return null;
    }

    /// <summary>All models of the stages, for whoever loads them ahead.</summary>
    public IEnumerable<ISupplySelector<View>> GetAllStageModelSupplies() =>
        stageConfigs.Select(static stage => stage.stageModelSupply).Append(cutRootStageModelSupply);

    public sealed class StageConfig
    {
        public float fromMaturity;
        public SupplySelector<View> stageModelSupply = new();
    }
}

/// <summary>Shows a tree by the model of its stage.</summary>
public sealed class Forest2TreeView_TreeStages : View<Forest2Tree>
{
    private const float FallingSeconds = 0.7f, FallenAngle = 84, GrowingSeconds = 0.5f, SproutSize = 0.7f;

    /// <summary>Raised when the tree has grown into another stage, or was felled or planted.</summary>
    public DesignerEvent? onStageChanged;

    private ISupplySelector<View>? _currentStageModelSupply;
    private SuppliedView? _model;

    protected override void Follow(Forest2Tree data)
    {
        Listen(data.OnMajorChanged, Refresh);
        Listen(data.OnMatureChanged, Refresh);
        Refresh(data);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        _model?.Dispose();
        (_model, _currentStageModelSupply) = (null, null);
    }

    /// <summary>Growing trees call every second; most of the time there is nothing to do.</summary>
    private void Refresh(Forest2Tree tree)
    {
        ISupplySelector<View>? supply = tree.TreeKind?.TreeVisualConfig?.FindMatchingStageModelSupply(tree);
        if (supply == _currentStageModelSupply || supply == null) return;
        SuppliedView? before = _model;
        _currentStageModelSupply = supply;
        _model = new(new(tree, supply), Transform, resetTransform: true);
        if (before == null) return;
        if (tree.IsCut) Fell(before);
        else
        {
            before.Dispose();
            _model.View?.Transform.TweenScale(1, GrowingSeconds).From(Vector3.One * SproutSize).Ease(Ease.OutBack).Link(_model.View.Object);
        }
        onStageChanged?.Invoke();
    }

    /// <summary>Tips a tree over to any side, and clears it away when it lies.</summary>
    private static void Fell(SuppliedView tree)
    {
        if (tree.View is not { } model)
        {
            tree.Dispose();
            return;
        }
        float angle = GameRandom.Range(0f, 360f);
        Quaternion lying = Quaternion.Euler(0, angle, 0) * Quaternion.Euler(FallenAngle, 0, 0) * Quaternion.Euler(0, -angle, 0);
        model.Transform.TweenLocalRotate(lying, FallingSeconds).Ease(Ease.InQuad).Link(model.Object).OnCompleted(tree.Dispose);
    }
}

/// <summary>Stands on the model of a stage.</summary>
public sealed class Forest2TreeStageModel : View<Forest2Tree>
{
    private const float ShakeMinRange = 0.2f, ShakeMaxRange = 1, ShakeDuration = 0.2f;

    public StageModelTypeFlags typeFlags;

    private float _shakeLeft;
    private Vector3 _originalPosition;

    [Flags]
    public enum StageModelTypeFlags
    {
        /// <summary>The model shakes when it is hit.</summary>
        Choppable = 32,
        Placeholder = int.MinValue,
    }

    protected override void Follow(Forest2Tree data)
    {
        // Off, it is not called every frame.
        Enabled = false;
        EndWith(() => Enabled = false);
        if ((typeFlags & StageModelTypeFlags.Choppable) != 0) Listen(data.OnChop, Shake);
    }

    protected override void OnUpdate()
    {
        _shakeLeft -= FrameTime.Step;
        if (_shakeLeft > 0)
        {
            float range = GameRandom.Range(ShakeMinRange, ShakeMaxRange) * _shakeLeft / ShakeDuration;
            Transform.LocalPosition = _originalPosition + GameRandom.InsideUnitSphere * range;
            return;
        }
        Transform.LocalPosition = _originalPosition;
        Enabled = false;
    }

    /// <summary>Shakes the tree, but only where the player looks.</summary>
    private void Shake()
    {
        if (GameplayVariables.Instance.GetCurrentCameraMode() >= CameraMode.Village) return;
        if (Object.GetInChildren<SceneRenderer>() is not { IsVisible: true }) return;
        Vibrator.ChopTree();
        if (!Enabled) _originalPosition = Transform.LocalPosition;
        _shakeLeft = ShakeDuration;
        Enabled = true;
    }
}

/// <summary>Chips fly with every blow.</summary>
public sealed class Forest2TreeView_FX : View<Forest2Tree>
{
    public Transform? shakeFXParent;

    private SimpleSupplyHandler<ParticleEffect>? _supply;
    private ParticleEffect? _effect;

    protected override void Follow(Forest2Tree data) => Listen(data.OnChop, PlayFX);

    protected override void OnTeardown()
    {
        base.OnTeardown();
        _supply?.Dispose();
        _supply = null;
        if (_effect.Exists()) _effect.Object.Destroy();
        _effect = null;
    }

    /// <summary>One effect for each tree is enough: it begins anew with the next blow.</summary>
    private void PlayFX(Forest2Tree tree)
    {
        if (_effect.Exists()) _effect.Play();
        else if (_supply == null && tree.TreeKind?.TreeVisualConfig is { shakeFXSupply.HasSelection: true } look)
            _supply = SimpleSupplyHandler<ParticleEffect>.SupplyNow(look.shakeFXSupply, Show);
    }

    private void Show(ParticleEffect? template)
    {
        if (!template.Exists()) return;
        _effect = template.Object.Clone((shakeFXParent ?? Transform).Object).Get<ParticleEffect>();
        _effect?.Play();
    }
}
