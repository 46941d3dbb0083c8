using BrackwenTreeSystem;
using Engine;
using Items;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace DynamicBonuses;

/// <summary>One bonus, and who gives it.</summary>
public sealed class IBonusView : View<IBonus>
{
    public string? BonusDescription => Data?.BonusEndpoint.DisplayConfig.DisplayText;

    public double BonusValue => Data?.Value ?? 0;

    public string BonusValueString => Data?.BonusEndpoint.DisplayConfig.FormatValue(BonusValue) ?? "";

    public Sprite? Icon => Data?.BonusEndpoint.DisplayConfig.Icon;

    /// <summary>The bonus will be higher one level later.</summary>
    public bool HasNextValue => Next?.HasNextBonusValue.Value == true;

    public string NextValueString => HasNextValue ? Data!.BonusEndpoint.DisplayConfig.FormatValue(Next!.NextBonusValue.Value) : "";

    /// <summary>A tree stays a secret until the player can get it.</summary>
    public string SourceName => Source switch
    {
        Supervisor manager => manager.DisplayModule.DisplayName,
        TreeKind tree => tree.Available.Value ? tree.VisualConfig.DisplayName : T._("Bonus/Not found"),
        VillageBuilding house => house.DisplayName,
        VillageStatueVisual look => look.DisplayName,
        Item thing => thing.Config.VisualConfig.DisplayName,
        ItemSet set => set.DisplayName,
        _ => "",
    };

    public bool HasPortrait => Portrait != null;

    public Sprite? Portrait => Source switch
    {
        Supervisor manager => manager.DisplayModule.Icon,
        VillageBuilding house => house.Icon,
        VillageStatueVisual look => look.Icon,
        Item thing => thing.Config.VisualConfig.Icon,
        ItemSet set => set.Configs[0].VisualConfig.Icon,
        _ => null,
    };

    public ISupplySelector<Sprite>? TreePicture => (Source as TreeKind)?.VisualConfig.Supply_TreeIcon;

    /// <summary>The player has it. Else it is only something to look forward to.</summary>
    public bool IsActive => Source switch
    {
        Supervisor manager => manager.IsHired,
        TreeKind tree => tree.Unlocked.Value,
        VillageBuilding house => house.IsUnlocked,
        _ => true,
    };

    private object? Source => Data?.Source.SourceObject;

    private IBonusExtra_NextBonusValueProvider? Next =>
        Data?.TryGetBonusExtra(out IBonusExtra_NextBonusValueProvider? next) == true ? next : null;

    protected override void Follow(IBonus data) => Listen(data, TriggerChangedAll);
}
