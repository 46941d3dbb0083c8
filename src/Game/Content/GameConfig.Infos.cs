using Engine;
using Qxv.AssetManager;
using Varrow;
using Varrow.Idle;

public sealed partial class GameConfig
{
    /// <summary>How one of them is shown.</summary>
    public abstract class AEnumInfo<TEnum> where TEnum : struct, Enum
    {
        public TEnum type;

        [LocaleKey] public string nameKey = "";

        public AssetSelector iconSelector = new();

        /// <summary>Brings the icon into a line of text.</summary>
        public AssetSelector iconTMPSelector = new();

        public Color color = Color.White;

        public TEnum TheType => type;

        public string DisplayName => T._(nameKey);

        public Sprite? Icon => AssetSelector.UseValue<Sprite>(iconSelector);

        public AssetSelector TmpSpriteSelector => iconTMPSelector;

        public Sheet? TmpSprite => AssetSelector.UseValue<Sheet>(iconTMPSelector);

        public Color Color => color;
    }

    public sealed class CurrencyInfo : AEnumInfo<Currency>;

    public sealed class RewardInfo : AEnumInfo<RewardType>
    {
        /// <summary>What players can do with it.</summary>
        [LocaleKey] public string useKey = "";

        public string Description => useKey.Length > 0 ? T._(useKey) : DisplayName;
    }

    public sealed class ResourceInfo : AEnumInfo<ResourceType>;
}
