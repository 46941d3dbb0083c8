using Engine;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using Varrow;

namespace Items;

/// <summary>The side on which something is worn.</summary>
public enum EquipmentSide
{
    None = 0,
    Left = 1,
    Right = 2,
}

/// <summary>What a kind of thing is called, and how it looks.</summary>
public class VisualConfig : AuthoredAsset
{
    /// <summary>Takes the name of its set.</summary>
    [LocaleKey] public string nameKey = "";

    [LocaleKey] public string setNameKey = "";

    /// <summary>A word for whoever looks at it closely.</summary>
    [LocaleKey] public string aboutKey = "";

    public AssetSelector iconSelector = new();

    /// <summary>An <see cref="ItemVisual"/>.</summary>
    public AssetSelector prefabSelector = new();

    public virtual string DisplayName => Fill(nameKey, SetName);

    public string About => T._(aboutKey);

    public Sprite? Icon => AssetSelector.UseValue<Sprite>(iconSelector);

    public ItemVisual? Prefab => AssetSelector.UseValue<ItemVisual>(prefabSelector);

    protected string SetName => setNameKey == "" ? "" : T._(setNameKey);

    protected static string Fill(string key, string part) => key == "" ? "" : string.Format(T._(key), part);
}

/// <summary>The look of a plan, with the thing that it makes.</summary>
public sealed class VisualConfig_Blueprint : VisualConfig
{
    [LocaleKey] public string itemKey = "";

    public override string DisplayName => Fill(nameKey, Fill(itemKey, SetName));
}

public sealed class RarityConfig : ComposedSO
{
    public ItemRarity rarity;
    public Color textColor = Color.White;

    /// <summary>What things of this rarity hang in, and how many stars they have.</summary>
    public ShapeStyle? frame;

    public Sprite? stars;
    [LocaleKey] public string nameKey = "";

    public ItemRarity Rarity => rarity;

    public string DisplayName => nameKey == "" ? Name : T._(nameKey);

    public Color TextColor => textColor;

    public ShapeStyle? Frame => frame;

    public Sprite? Stars => stars;
}

public sealed class ItemGroupTypeConfig : ComposedSO
{
    public ItemGroupType type;
    public AssetSelector iconSelector = new();
    [LocaleKey] public string nameKey = "";

    public ItemGroupType Type => type;

    public Sprite? Icon => AssetSelector.UseValue<Sprite>(iconSelector);

    public string DisplayName => T._(nameKey);
}

/// <summary>The thing itself, on whoever wears it.</summary>
public sealed class ItemVisual : SceneComponent
{
    public EquipmentSide equipmentSide;
}
