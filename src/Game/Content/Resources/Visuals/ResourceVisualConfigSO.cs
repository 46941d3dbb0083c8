using Engine;
using KZRA.Supports.AssetSupply;
using Qxv.AssetManager;
using Varrow;

namespace GameFrameworkV1;

/// <summary>How a resource looks, and how its amounts are written.</summary>
public sealed class ResourceVisualConfigSO : AuthoredAsset
{
    [LocaleKey] public string displayNameKey = "";

    /// <summary>Is all of the icons below.</summary>
    public Sprite? icon;

    // Each icon comes from the supply or, if that names none, from the library.

    public SupplySelector<Sprite> supply_Icon = new();
    public AssetSelector assetSelector_Icon = new();

    /// <summary>Brings the icon into a line of text.</summary>
    public SupplySelector<Sheet> supply_Icon_Tmp = new();

    /// <inheritdoc cref="supply_Icon_Tmp"/>
    public AssetSelector assetSelector_Icon_Tmp = new();

    public SupplySelector<Sprite> supply_BigIcon = new();
    public AssetSelector assetSelector_BigIcon = new();

    /// <summary>Shows what the player has in the head of the screen.</summary>
    public ResourceAmountUIView? resourceAmountViewPrefab_Header;

    /// <summary>Shows amounts with the icon beside the text.</summary>
    public ResourceAmountUIView? resourceAmountViewPrefab_SpriteIcon;

    /// <summary>Shows amounts with the icon in the text.</summary>
    public ResourceAmountUIView? resourceAmountViewPrefab_TmpIcon;

    /// <summary>The template that shows a price in this resource.</summary>
    public IResourceSpendableView? resourceSpendableView;

    public NumberFomatterConfig numberFomatterConfig = new();

    protected override void OnRead()
    {
        if (!icon.Exists()) return;
        assetSelector_Icon = assetSelector_BigIcon = new(icon);
        assetSelector_Icon_Tmp = new(new Sheet { Sprites = [icon] });
    }

    /// <param name="formatPrefix">Stands in front of every number.</param>
    public INumberFormatter CreateNumberFormatter(string formatPrefix) => new SimpleNumberFomatter(numberFomatterConfig, formatPrefix);

    public sealed class NumberFomatterConfig
    {
        public string valueFormat = "{0:0.#}";

        /// <summary>Shows whole numbers only.</summary>
        public bool floor = true;
    }

    public sealed class SimpleNumberFomatter(NumberFomatterConfig config, string prefix) : INumberFormatter
    {
        public string Format(double value) =>
            string.Format(prefix + config.valueFormat, new NumberDisplay(config.floor ? Math.Floor(value) : value));
    }
}
