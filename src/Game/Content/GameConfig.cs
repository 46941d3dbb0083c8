using Engine;
using Varrow.Idle;

/// <summary>How the game shows its currencies, rewards and resources.</summary>
[DeclaredOnly]
public sealed class GameConfig : AuthoredAsset
{
    /// <summary>Null if the content has none.</summary>
    public static GameConfig? Instance => null;

    /// <summary>Null if authors have not described it, as with the next two.</summary>
    public CurrencyInfo? GetCurrencyInfo(Currency currency) => null;

    public RewardInfo? GetRewardInfo(RewardType rewardType) => null;

    public ResourceInfo? GetResourceInfo(ResourceType resourceType) => null;

    public abstract class AEnumInfo<T> where T : struct, Enum
    {
        public T TheType => default;

        public string DisplayName => "";

        public Sprite? Icon => null;

        /// <summary>Brings the icon into a line of text.</summary>
        public Sheet? TmpSprite => null;

        public Color Color => Color.White;
    }

    public sealed class CurrencyInfo : AEnumInfo<Currency>;

    public sealed class RewardInfo : AEnumInfo<RewardType>;

    public sealed class ResourceInfo : AEnumInfo<ResourceType>;
}
