using Engine;
using GameFrameworkV1;
using OstrelExtra;
using Varrow.Idle;
using Varrow.Scripts.SoundManager;

// What the features of the game ask for.
public sealed partial class CommonUI
{
    private const float Wide = 250, Narrow = 160;

    private const int MostIcons = 10, MostGrandPoints = 20;

    public Sequence SpawnFlyingCash(int count, Vector3 position) => FlyToPurse(cashText, RewardType.Cash, count, position);

    /// <summary>Lets coins fly from the player's purse to what they buy.</summary>
    public void SpawnSpentCash(int count, Vector3 position) =>
        SpawnFlying(flyingRewardTemplate, PositionOf(cashText), position, count, Narrow, preProcessEach: Dress(PictureOf(RewardType.Cash)));

    /// <summary>Where on the screen a place in the world is, for things that fly there. Null without a camera or a canvas.</summary>
    public Vector3? FindOver(Vector3 place) =>
        SceneCamera.Main is { } camera && GetInParents<UiCanvas>() is { } canvas ? WorldPin.Over(place, camera, canvas) : null;

    /// <param name="dist">How far the diamonds spread first.</param>
    /// <param name="wait">The caller starts the flight: it comes back paused.</param>
    /// <param name="targetPosition">Where they fly, if not to their counter.</param>
    /// <param name="onReached">Called once, when the first one arrives.</param>
    public Sequence SpawnFlyingGem(
        int count, Vector3 position, float dist = Wide, bool wait = false, Vector3? targetPosition = null, Action? onReached = null)
    {
        SoundManager.Play(AudioClipLocatorEnum.CollectDiamond);
        return SpawnFlying(flyingRewardTemplate, position, targetPosition ?? PositionOf(gemText), count, dist, wait, onReached: onReached,
            preProcessEach: Dress(PictureOf(RewardType.Diamond)), counter: targetPosition == null ? gemText : null);
    }

    public Sequence SpawnFlyingBizPoint(int count, Vector3 position) => FlyToPurse(bizText, RewardType.BizPoint, count, position);

    public Sequence SpawnFlyingReputation(int count, Vector3 position) => FlyToPurse(repuText, RewardType.Reputation, count, position);

    public Sequence SpawnFlyingVillageCoin(int count, Vector3 position) => FlyToPurse(VillageCoinTarget, RewardType.VillageCoin, count, position);

    public Sequence SpawnFlyingBlueprint(int count, Vector3 position) =>
        FlyOrBurst(GetFlyingTarget(RewardType.Blueprint), PictureOf(RewardType.Blueprint), count, position);

    public Sequence SpawnFlyingXmasSnowflake(int count, Vector3 position) =>
        FlyOrBurst(xmasSnowflakeTarget, PictureOf(RewardType.XmasSnowflake), count, position);

    public Sequence SpawnFlyingOrderCoin(int count, Vector3 position) =>
        FlyOrBurst(OrderCoinTarget, PictureOf(RewardType.OrderCoin), Math.Min(count, MostIcons), position);

    public Sequence SpawnFlyingGrandPoint(int count, Vector3 position) =>
        FlyOrBurst(GrandPointTarget, PictureOf(RewardType.GrandPoint), Math.Min(count, MostGrandPoints), position);

    /// <summary>Null for currencies that nothing shows.</summary>
    public Sequence? SpawnFlyingCurrency(int count, Vector3 position, Currency curr) => curr switch
    {
        Currency.Gold => SpawnFlyingCash(count, position),
        Currency.Diamond => SpawnFlyingGem(count, position),
        Currency.BizPoint => SpawnFlyingBizPoint(count, position),
        Currency.Reputation => SpawnFlyingReputation(count, position),
        Currency.VillageCoin => SpawnFlyingVillageCoin(count, position),
        Currency.XmasSnowflake or Currency.Xmas2024Snowflake => SpawnFlyingXmasSnowflake(count, position),
        _ => Currencies.Of(curr) is { } holiday ? Burst(PictureOf(holiday.Reward), count, position) : null,
    };

    /// <summary>Lets at most ten icons of a reward fly. Null for kinds without a picture.</summary>
    /// <param name="picture">In place of that of its kind.</param>
    public Sequence? SpawnFlyingReward(RewardType rewardType, int count, Vector3 position, Sprite? picture = null)
    {
        if (GameConfig.Instance.GetRewardInfo(rewardType) != null)
            return FlyOrBurst(GetFlyingTarget(rewardType), picture ?? PictureOf(rewardType), Math.Min(count, MostIcons), position);
        if (ShouldLogError(rewardType))
            Logger.Error<CommonUI>(this, "Failed to SpawnFlyingReward. This reward FX is not setup yet! {0}", rewardType);
        return null;
    }

    /// <summary>Lets icons fly to the purse of the resource in the header, if it has one.</summary>
    public Sequence SpawnFlyingResource(int count, Vector3 position, IResource resource) => FlyOrBurst(
        resource is ICurrency currency ? StaticMappedMono.Search(LabelOf(currency.CurrencyType))?.Transform : null,
        resource.ResourceVisual?.LegacyVisualResolver.GetResourceIcon(), Math.Min(count, MostIcons), position);

    /// <summary>The experience of village buildings is shown by the buildings.</summary>
    public bool ShouldLogError(RewardType rewardType) => rewardType != RewardType.VillageBuildingXP;

    /// <summary>Cards of any kind.</summary>
    public Sequence SpawnFlyingGenericCard(int count, Vector3 position)
    {
        SoundManager.Play(AudioClipLocatorEnum.CollectDiamond);
        List<SceneObject> cards = [];
        if (flyingCardTemplate.Exists())
            foreach (Transform child in flyingCardTemplate.Transform.Children) FindActiveImages(child.Object, cards);
        return Burst(count, position, cards);
    }

    public void SpawnFlyingPremiumPass(Vector3 position) => Zoom(flyingPremiumPass, position);

    private Sequence FlyToPurse(Transform? counter, RewardType currency, int count, Vector3 start)
    {
        SoundManager.Play(AudioClipLocatorEnum.CollectCoin);
        return FlyTo(counter, PictureOf(currency), count, start);
    }

    private Sequence FlyTo(Transform? counter, Sprite? picture, int count, Vector3 start, float radius = Wide) =>
        SpawnFlying(flyingRewardTemplate, start, PositionOf(counter), count, radius, preProcessEach: Dress(picture), counter: counter);

    /// <summary>Bursts where the player can't see the counter.</summary>
    private Sequence FlyOrBurst(Transform? counter, Sprite? picture, int count, Vector3 start)
    {
        if (!counter.Exists() || !counter.Object.ActiveInScene) return Burst(picture, count, start);
        SoundManager.Play(AudioClipLocatorEnum.CollectDiamond);
        return FlyTo(counter, picture, count, start, Narrow);
    }

    private Sequence Burst(Sprite? picture, int count, Vector3 position)
    {
        SoundManager.Play(AudioClipLocatorEnum.CollectDiamond);
        return Burst(count, position, [flyingRewardTemplate], Dress(picture));
    }

    private static Sprite? PictureOf(RewardType reward) => GameConfig.Instance.GetRewardInfo(reward)?.Icon;

    /// <summary>Gives each icon the picture.</summary>
    private static Action<SceneObject> Dress(Sprite? picture) => icon => icon.Get<UiImage>()?.OverrideSprite = picture;

    private static void FindActiveImages(SceneObject thing, List<SceneObject> into)
    {
        if (!thing.Active) return;
        if (thing.Get<UiImage>() is { Enabled: true }) into.Add(thing);
        foreach (Transform child in thing.Transform.Children) FindActiveImages(child.Object, into);
    }
}
