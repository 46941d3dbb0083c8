using Engine;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using SupervisorV2.Popups;
using SupervisorV2.Views;
using Varrow;

namespace SupervisorV2;

public sealed class SupervisorDisplayModuleConfig
{
    public Sprite? icon;

    /// <summary>Names an asset that is shown in place of <see cref="icon"/>.</summary>
    public AssetSelector iconSelector = new();

    [LocaleKey] public string displayName = "";
    public Sprite? fullBodyIcon;

    /// <summary>Names an asset that is shown in place of <see cref="fullBodyIcon"/>.</summary>
    public AssetSelector fullBodyIconSelector = new();

    /// <summary>The figure that stands in the yard.</summary>
    public SupplySelector<SceneObject> avatarPrefabSupplySelector = new();

    [LocaleKey] public string nicknameKey = "";
    [LocaleKey] public string descriptionKey = "";
    public string valueFormat = "x{0}";
    public SupplySelector<Sprite> effectSpriteSupply = new();
    public SupervisorPopupsConfig supervisorPopups = new();
    public SupervisorPresenterConfig presenterConfig = new();

    /// <summary>Lines besides those of what the manager does.</summary>
    public List<SupervisorDetailUnitConfig> extraDetailUnitConfigs = [];

    /// <summary>The manager stands in the yard only while it holds.</summary>
    public BoolCSO? worldSpaceVisibleExtraCondition;

    /// <summary>What is seen at the manager's place.</summary>
    public SupplySelector<SupervisorView_v2> supplySupervisorSpace = new();

    public string DisplayName => T._(displayName);

    public string Nickname => T._(nicknameKey);

    public string Description => T._(descriptionKey);

    public Sprite? Icon => AssetSelector.UseValue(iconSelector, icon);

    public Sprite? FullBodyIcon => AssetSelector.UseValue(fullBodyIconSelector, fullBodyIcon);

    /// <summary>Lists are its own, everything else is shared.</summary>
    public SupervisorDisplayModuleConfig CloneAsNew()
    {
        SupervisorDisplayModuleConfig copy = (SupervisorDisplayModuleConfig)MemberwiseClone();
        copy.extraDetailUnitConfigs = [.. extraDetailUnitConfigs];
        return copy;
    }
}

/// <summary>How the manager looks, and whether it can be seen in the yard.</summary>
public sealed class SupervisorDisplayModule(Supervisor supervisor, SupervisorDisplayModuleConfig config) : SupervisorDynamicModule(supervisor)
{
    private readonly List<IBool> _worldSpaceVisibleConditions = [];
    private readonly BridgeBool _isWorldSpaceVisible = new();
    private readonly SupervisorExtraDetailUnit[] _extraDetailUnits =
        [.. config.extraDetailUnitConfigs.Select(unit => new SupervisorExtraDetailUnit(supervisor, unit))];
    private IBool? _isNotRejected;
    private CombinedBool? _combined;

    public CallbackList<SupervisorDisplayModule> OnWorldSpacePositionChanged { get; set; } = new();

    public SupervisorDisplayModuleConfig Config => config;

    public string DisplayName => config.DisplayName;

    public string Nickname => config.Nickname;

    public string Description => config.Description;

    public string ValueFormat => config.valueFormat;

    public Sprite? Icon => config.Icon;

    public Sprite? FullBodyIcon => config.FullBodyIcon;

    public SupplySelector<Sprite> EffectSpriteSupply => config.effectSpriteSupply;

    public SupplySelector<SceneObject> AvatarPrefabSupplySelector => config.avatarPrefabSupplySelector;

    public SupervisorPopupsConfig SupervisorPopupsConfig => config.supervisorPopups;

    public SupervisorPresenter Presenter { get; } = new(config.presenterConfig);

    public IBool IsWorldSpaceVisible => _isWorldSpaceVisible;

    /// <summary>Where the manager stands.</summary>
    public Vector3 WorldSpacePosition { get; private set; }

    public override void Initialize()
    {
        if (config.worldSpaceVisibleExtraCondition != null) _worldSpaceVisibleConditions.Add(config.worldSpaceVisibleExtraCondition);
        _isNotRejected = new FlippedBool(Context, Supervisor.RejectionModule.IsRejected);
        _worldSpaceVisibleConditions.AddRange([Supervisor.GrowthModule.Unlockable.IsUnlocked, _isNotRejected]);
        RebuildVisibility();
    }

    public override void Terminate()
    {
        _worldSpaceVisibleConditions.Clear();
        _isWorldSpaceVisible.Disconnect();
        _combined?.Dispose();
        _isNotRejected?.Dispose();
    }

    /// <summary>The details of the manager: first what the manager does, then the rest.</summary>
    public IEnumerable<ISupervisorDetailUnit> GetDetailUnits(SupervisorDetailUnitPresentContextType context)
    {
        IEnumerable<ISupervisorDetailUnit> units = Supervisor.BehaviorModule.GetBehavior_WithEffectUnits()?.EffectDetailUnits ?? [];
        return units.Concat(_extraDetailUnits).Where(unit => unit.TargetContext.HasFlag(context));
    }

    public void AddWorldSpaceVisibleCondition(IBool condition)
    {
        if (_worldSpaceVisibleConditions.Contains(condition)) return;
        _worldSpaceVisibleConditions.Add(condition);
        RebuildVisibility();
    }

    public void RemoveWorldSpaceVisibleCondition(IBool condition)
    {
        if (_worldSpaceVisibleConditions.Remove(condition)) RebuildVisibility();
    }

    public void SetWorldSpacePosition(Vector3 position)
    {
        WorldSpacePosition = position;
        OnWorldSpacePositionChanged.Invoke(this);
    }

    public (Supervisor, SupplySelector<SupervisorView_v2>) GetSupervisorSpaceSpawnData() => (Supervisor, config.supplySupervisorSpace);

    public void OpenSupervisorPopup(bool showNavigation, bool preview, PopupCanvasType canvasType = PopupCanvasType.Default)
    {
        const float FadeSeconds = 0.2f;
        if (PopupController.Top is SupervisorPopup_v2 current) current.Dismiss(false, FadeSeconds);
        if (!config.supervisorPopups.SupervisorPopupPrefab.Exists()) return;
        PopupCanvasUtils.GetPopupController(canvasType)?.Show(
            config.supervisorPopups.SupervisorPopupPrefab, data: new SupervisorPopupData_v2(Supervisor, showNavigation, preview));
    }

    public void OpenSupervisorPopup_Preview(PopupCanvasType canvasType) => OpenSupervisorPopup(false, true, canvasType);

    private void RebuildVisibility()
    {
        CombinedBool? previous = _combined;
        _combined = new(Context, LogicOperator.AND, _worldSpaceVisibleConditions);
        _isWorldSpaceVisible.Connect(_combined);
        previous?.Dispose();
    }
}
