using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.MachineFeatureV2;

public sealed class MachineDisplayModuleConfig
{
    /// <summary>"Saw 2 machine" instead of a full name of its own.</summary>
    public bool useShortNameForFullName;
    [Needed] [LocaleKey] public string fullName = "";

    /// <summary>A short name; the full one, if empty.</summary>
    [LocaleKey] public string shortName = "";
    [LocaleKey] public string description = "";

    /// <summary>The number of its kind stands behind the name.</summary>
    public bool shouldShowDisplayNumber = true;

    /// <summary>The looks, by the index that the stages of the machine name.</summary>
    public List<MachineSkinConfigSO> skinConfigSOs = [];
}

/// <summary>Authored: one look of a machine, and how it works in it.</summary>
public sealed class MachineSkinConfigSO : AuthoredAsset
{
    public Sprite? icon;
    public Sprite? bigIcon;

    /// <summary>The template that stands in the world.</summary>
    public MachineSkin3DView_Root? view;
    public MachineInputPackageBrokerConfig inputBrokerConfig = new();

    /// <summary>The parts of the work after which a product leaves, the last one 1.</summary>
    public List<float> outputPoints = [1];
}

/// <summary>One look of a machine.</summary>
public sealed class MachineSkin(MachineSkinConfigSO config, int skinIndex)
{
    public int SkinIndex => skinIndex;
    public Sprite? Icon => config.icon;
    public Sprite? BigIcon => config.bigIcon ?? config.icon;
    public MachineSkin3DView_Root? View => config.view;
    public MachineProcessRunnerControlData ProcessRunnerConfig { get; } = new(config.inputBrokerConfig, config.outputPoints);
}

/// <summary>How a machine is called and what it looks like.</summary>
public interface IMachineDisplayModule
{
    string DisplayName { get; }
    IString DisplayNameString { get; }
    string ShortDisplayName { get; }
    string Description { get; }
    IMachineDisplayUI DisplayUI { get; }
    IReadOnlyList<MachineSkin> AllSkins { get; }

    /// <summary>Follows the stage of the machine.</summary>
    MachineSkin? CurrentSkin { get; }

    Sprite? Icon => CurrentSkin?.Icon;
    CallbackList<IMachineDisplayModule> OnCurrentSkinChanged { get; set; }
    MachineIncomeRankingStatus IncomeRankingStatus { get; }
    MachineDisplay3D_EmojiHandler EmojiHandler { get; }
}

public sealed class MachineDisplayModule : IMachineDisplayModule, IMachineModule
{
    private readonly MachineDisplayUI _displayUI = new();
    private readonly Listening _listening = new();
    private MachineDisplayModuleConfig _config = null!;
    private IMachineData_2025 _machine = null!;
    private DeferredLocalizedString? _displayNameString;
    private MachineSkin[] _allSkins = [];

    public CallbackList<IMachineDisplayModule> OnCurrentSkinChanged { get; set; } = new();

    public string DisplayName => DisplayNameString.Value!;
    public IString DisplayNameString => _displayNameString!;
    public string ShortDisplayName => T._(_config.shortName.Length > 0 ? _config.shortName : _config.fullName) + DisplayNumber;
    public string Description => T._(_config.description);
    public IMachineDisplayUI DisplayUI => _displayUI;
    public IReadOnlyList<MachineSkin> AllSkins => _allSkins;
    public MachineSkin? CurrentSkin { get; private set; }
    public MachineIncomeRankingStatus IncomeRankingStatus { get; } = new();
    public MachineDisplay3D_EmojiHandler EmojiHandler { get; } = new();

    private string DisplayNumber => _machine.OverrideModule.ShowsDisplayNumber(_config.shouldShowDisplayNumber)
        ? " " + _machine.InfoModule.MachineType.ToString().Split('_').ElementAtOrDefault(1)
        : "";

    public void Initialize(
        IMachineData_2025 machine, MachineDisplayModuleConfig config, MachineDisplayUISharedConfig displayUISharedConfig,
        MachineSlotSequencesManager slotSequencesManager)
    {
        (_machine, _config) = (machine, config);
        _allSkins = [.. config.skinConfigSOs.Select(static (skin, index) => new MachineSkin(skin, index))];
        _displayNameString = new(() => config.useShortNameForFullName
            ? string.Format(T._("Machine/X Machine"), ShortDisplayName)
            : T._(config.fullName) + DisplayNumber);
        _displayUI.Initialize(machine, displayUISharedConfig, slotSequencesManager);
    }

    public void Setup()
    {
        _displayUI.Setup();
        _listening.Begin(_machine.UpgradeModule.MachineEvolveObject.OnEvolveIndexChanged, UpdateCurrentSkin);
        UpdateCurrentSkin(_machine.UpgradeModule.MachineEvolveObject);
    }

    public void Teardown()
    {
        _listening.End();
        _displayUI.Teardown();
    }

    public void Cleanup() => _displayNameString?.Dispose();

    private void UpdateCurrentSkin(MachineEvolveObject evolve)
    {
        CurrentSkin = _allSkins.ElementAtOrDefault(evolve.DisplayData.TargetSkinIndex);
        if (CurrentSkin == null) Logger.Error<MachineDisplayModule>("Could not find skin with index {0}", evolve.DisplayData.TargetSkinIndex);
        _machine.ProductionModule.ProcessRunner.SetControlData(CurrentSkin?.ProcessRunnerConfig);
        OnCurrentSkinChanged.Invoke(this);
    }
}
