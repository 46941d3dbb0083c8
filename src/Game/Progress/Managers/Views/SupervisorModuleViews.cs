using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SupervisorV2.Popups;

namespace SupervisorV2.Views;

// One for each side of a manager: content files bind to them.

public sealed class SupervisorDisplayModuleView : View<SupervisorDisplayModule>
{
    public SupervisorDisplayModuleConfig? Config => Data?.Config;

    public string? DisplayName => Data?.DisplayName;

    public string? Nickname => Data?.Nickname;

    public string? Description => Data?.Description;

    public bool HasDescription => !string.IsNullOrEmpty(Description);

    public string? ValueFormat => Data?.ValueFormat;

    public Sprite? Icon => Data?.Icon;

    public Sprite? FullBodyIcon => Data?.FullBodyIcon;

    public SupplySelector<Sprite>? EffectSpriteSupply => Data?.EffectSpriteSupply;

    public SupervisorPopupsConfig? SupervisorPopupsConfig => Data?.SupervisorPopupsConfig;

    public SupervisorPresenter? Presenter => Data?.Presenter;

    public IBool? IsWorldSpaceVisible => Data?.IsWorldSpaceVisible;

    public IEnumerable<ISupervisorDetailUnit> DetailUnits_OnDetailPanel => UnitsFor(SupervisorDetailUnitPresentContextType.OnDetailPanel);

    /// <summary>There are several details, which need more room.</summary>
    public bool HasSeveralDetails => DetailUnits_OnDetailPanel.Count() > 1;

    public IEnumerable<ISupervisorDetailUnit> DetailUnits_OnCompactView => UnitsFor(SupervisorDetailUnitPresentContextType.OnPortraitView);

    /// <summary>The figure, while it stands in the yard.</summary>
    public SupplySelector<SceneObject>? WorkerAvatarSelector => IsInYard ? Data!.AvatarPrefabSupplySelector : null;

    /// <summary>What stands at the manager's place.</summary>
    public IEnumerable<(Supervisor, SupplySelector<SupervisorView_v2>)> SupplySpawn_SupervisorSpaces =>
        IsInYard ? [Data!.GetSupervisorSpaceSpawnData()] : [];

    private bool IsInYard => Data?.IsWorldSpaceVisible.Value ?? false;

    protected override void Follow(SupervisorDisplayModule data) => Listen(data.IsWorldSpaceVisible, TriggerChanged_Dynamic);

    private IEnumerable<ISupervisorDetailUnit> UnitsFor(SupervisorDetailUnitPresentContextType context) => Data?.GetDetailUnits(context) ?? [];
}

public sealed class SupervisorMetaModuleView : View<SupervisorMetaModule>
{
    private static readonly Dictionary<CardRarity, string> RarityKeys = new()
    {
        [CardRarity.Rare] = "Manager/Rare", [CardRarity.Epic] = "Manager/Epic", [CardRarity.Legend] = "Manager/Legendary",
    };

    public SupervisorMetaModuleConfig? Config => Data?.Config;

    public SupervisorType SupervisorType => Data?.SupervisorType ?? default;

    public SupervisorScope SupervisorScope => Data?.SupervisorScope ?? default;

    public string? CustomMappingName => Data?.CustomMappingName;

    public CardRarity CardType => Data?.CardType ?? default;

    public bool IsLegendary => SupervisorType == SupervisorType.Legendary;

    /// <summary>0 for the most common kind.</summary>
    public int RarityIndex => (int)CardType;

    /// <summary>Epic or rarer.</summary>
    public bool IsEpic => CardType >= CardRarity.Epic;

    public bool IsLegend => CardType >= CardRarity.Legend;

    public string RarityText => T._(RarityKeys[CardType]);
}
