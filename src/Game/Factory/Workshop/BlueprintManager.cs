using System.Diagnostics.CodeAnalysis;
using Engine;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using Pellmark.Variant;
using Varrow;
using Varrow.Idle;

/// <summary>All plans of a workshop.</summary>
public sealed class BlueprintManager : AssetContentSaveless, IValueTrigger
{
    [Needed] public ConstructionManager constructionManager = null!;

    /// <summary>In the order in which the player sees them. The first is what the first customer wants.</summary>
    public List<Blueprint> blueprints = [];

    /// <summary>The colours of cards. What a plan belongs to counts before how rare it is.</summary>
    public List<BlueprintCollectionConfig> collectionConfigs = [];

    /// <inheritdoc cref="collectionConfigs"/>
    public List<BlueprintRarityConfig> rarityConfigs = [];

    /// <summary>Lists begin with what the player has, then comes what they can find.</summary>
    public bool shouldSortBlueprintViewList;

    private static readonly string[] _categoryNames = ["AllBlueprintsMaxedLevel"];

    private bool _allBlueprintsMaxedLevel;

    public CallbackList<Blueprint> OnBlueprintChanged { get; set; } = new();

    public event Action<int, double>? ValueChanged;

    public ConstructionManager Manager => constructionManager;

    public IReadOnlyList<Blueprint> Blueprints => blueprints;

    public Blueprint? FirstBlueprint => blueprints.FirstOrDefault();

    /// <summary>Those that the player may know of.</summary>
    public IReadOnlyList<Blueprint> Listed
    {
        get
        {
            IEnumerable<Blueprint> known = blueprints.Where(static plan => !plan.hidden && !plan.IsSecret);
            if (shouldSortBlueprintViewList)
                known = known.OrderByDescending(static plan => plan.IsUnlocked).ThenByDescending(static plan => plan.IsAvailable);
            return [.. known];
        }
    }

    IReadOnlyList<string> IValueTrigger.CategoryNames => _categoryNames;

    public Blueprint? Find(string? id) => blueprints.Find(blueprint => blueprint.ID == id);

    /// <summary>Null if nobody has said which.</summary>
    public BlueprintColors? FindColors(BlueprintInfo info) =>
        (BlueprintColors?)collectionConfigs.Find(config => config.collection == info.collection) ?? rarityConfigs.Find(config => config.rarity == info.rarity);

    /// <summary>A piece by chance, of a plan that the player can collect. False if there is none.</summary>
    public bool GetRandomCollectablePiece([NotNullWhen(true)] out Blueprint? blueprint, out int pieceIndex)
    {
        blueprint = blueprints.FindAll(static plan => plan.IsAvailable && plan.info.rarity == BlueprintRarity.Common).GetRandom();
        pieceIndex = blueprint == null ? -1 : GameRandom.Range(0, blueprint.info.PiecesCount);
        return blueprint != null;
    }

    public double GetValue(int category) => category == 0 && blueprints.TrueForAll(static blueprint => blueprint.MaxUpgraded) ? 1 : 0;

    string IValueTrigger.GetDescription(int category, double value) => $"{_categoryNames.ElementAtOrDefault(category)} {GetValue(category)}";

    protected override void DoInitBind()
    {
        base.DoInitBind();
        foreach (Blueprint blueprint in blueprints) blueprint.Manager = this;
    }

    protected override void DoResume()
    {
        base.DoResume();
        _allBlueprintsMaxedLevel = GetValue(0) > 0;
        foreach (Blueprint blueprint in blueprints) Listen(blueprint.OnChanged, OnAnyChanged);
    }

    private void OnAnyChanged(Upgradable changed)
    {
        OnBlueprintChanged.Invoke((Blueprint)changed);
        bool maxed = GetValue(0) > 0;
        if (maxed == _allBlueprintsMaxedLevel) return;
        _allBlueprintsMaxedLevel = maxed;
        ValueChanged?.Invoke(0, maxed ? 1 : 0);
    }
}

/// <summary>The colours of a card, by their names among the looks of the worlds.</summary>
public abstract class BlueprintColors
{
    public string bgColorKey = "", overlayColorKey = "";

    public Color BGColor => VariantManager.Get<Color>(bgColorKey);

    public Color OverlayColor => VariantManager.Get<Color>(overlayColorKey);
}

public sealed class BlueprintCollectionConfig : BlueprintColors
{
    public BlueprintCollection collection;
}

public sealed class BlueprintRarityConfig : BlueprintColors
{
    public BlueprintRarity rarity;
}
