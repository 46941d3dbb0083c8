using Engine;
using Varrow.Idle;

// What the features of the game ask for.
public sealed partial class CommonUI
{
    private const float Wide = 250, Narrow = 160;

    public Sequence SpawnFlyingCash(int count, Vector3 position)
    {
        SoundManager.Instance?.PlayCoinSound();
        return FlyTo(cashText, flyingCashTemplate, count, position);
    }

    /// <summary>Where things fly to or from that stand in the world; null while it is not seen.</summary>
    public Vector3? FindOver(Vector3 place) =>
        SceneCamera.Main is { } camera && GetInParents<UiCanvas>() is { } canvas ? WorldPin.Over(place, camera, canvas) : null;

    /// <param name="dist">How far the diamonds spread first.</param>
    /// <param name="wait">The caller starts the flight: it comes back paused.</param>
    /// <param name="targetPosition">Where they fly, if not to their counter.</param>
    /// <param name="onReached">Called once, when the first one arrives.</param>
    public Sequence SpawnFlyingGem(
        int count, Vector3 position, float dist = Wide, bool wait = false, Vector3? targetPosition = null, Action? onReached = null)
    {
        SoundManager.Instance?.PlayGemSound();
        return SpawnFlying(flyingGemTemplate, position, targetPosition ?? PositionOf(gemText), count, dist, wait, onReached: onReached,
            counter: targetPosition == null ? gemText : null);
    }

    public Sequence _SpawnFlyingGem(int count, Vector3 position) => SpawnFlyingGem(count, position);

    public Sequence SpawnFlyingBizPoint(int count, Vector3 position) => FlyTo(bizText, flyingBizTemplate, count, position);

    public Sequence SpawnFlyingReputation(int count, Vector3 position) => FlyTo(repuText, flyingReputationTemplate, count, position);

    public Sequence SpawnFlyingVillageCoin(int count, Vector3 position) =>
        FlyTo(VillageCoinTarget, flyingVillageCoinTemplate, count, position);

    public Sequence SpawnFlyingBlueprint(int count, Vector3 position) => FlyTo(blueprintTarget, flyingBlueprintTemplate, count, position);

    public Sequence SpawnFlyingPassPoint(int count, Vector3 position)
    {
        Log.Error("DEPRECATED", this);
        return FlyTo(null, flyingPassPointTemplate, count, position);
    }

    public Sequence SpawnFlyingXmasSnowflake(int count, Vector3 position) =>
        FlyOrBurst(xmasSnowflakeTarget, flyingXmasSnowflake, count, position);

    public Sequence SpawnFlyingOrderCoin(int count, Vector3 position) =>
        FlyOrBurst(OrderCoinTarget, flyingOrderCoinTemplate, Math.Min(count, 10), position);

    public Sequence SpawnFlyingGrandPoint(int count, Vector3 position) =>
        FlyOrBurst(GrandPointTarget, grandPointTemplate, Math.Min(count, 20), position);

    /// <summary>Null for currencies that nothing shows.</summary>
    public Sequence? SpawnFlyingCurrency(int count, Vector3 position, Currency curr) => curr switch
    {
        Currency.Gold => SpawnFlyingCash(count, position),
        Currency.Diamond => _SpawnFlyingGem(count, position),
        Currency.BizPoint => SpawnFlyingBizPoint(count, position),
        Currency.Reputation => SpawnFlyingReputation(count, position),
        Currency.VillageCoin => SpawnFlyingVillageCoin(count, position),
        Currency.EasterEgg_Old or Currency.EasterEgg_2023 => SpawnFlyingEgg(count, position),
        Currency.HalloweenCandy => SpawnFlyingHalloweenCandy(count, position),
        Currency.HalloweenPumpkin => SpawnFlyingHalloweenPumpkin(count, position),
        Currency.XmasSnowflake or Currency.Xmas2024Snowflake => SpawnFlyingXmasSnowflake(count, position),
        Currency.Xmas2023Token => SpawnFlyingXmasToken(count, position),
        _ => null,
    };

    /// <summary>At most ten icons of a reward. Null for kinds without a picture.</summary>
    public Sequence? SpawnFlyingReward(RewardType rewardType, int count, Vector3 position)
    {
        count = Math.Min(count, 10);
        if (GetIconTemplate(rewardType) is { } template) return FlyOrBurst(GetFlyingTarget(rewardType), template, count, position);
        if (GameConfig.Instance?.GetRewardInfo(rewardType)?.Icon is { } picture)
            return FlyOrBurst(GetFlyingTarget(rewardType), flyingRewardTemplate, count, position, icon => icon.Get<UiImage>()?.OverrideSprite = picture);
        if (ShouldLogError(rewardType))
            Logger.Error<CommonUI>(this, "Failed to SpawnFlyingReward. This reward FX is not setup yet! {0}", rewardType);
        return null;
    }

    public SceneObject? GetIconTemplate(RewardType rewardType) => rewardType switch
    {
        RewardType.Cash => flyingCashTemplate,
        RewardType.Diamond => flyingGemTemplate,
        RewardType.BizPoint => flyingBizTemplate,
        RewardType.Reputation => flyingReputationTemplate,
        RewardType.ResourceNail => flyingNailsTemplate,
        RewardType.ResourcePaint => flyingPaintTemplate,
        RewardType.ResourceGlass => flyingGlassTemplate,
        RewardType.VillageCoin => flyingVillageCoinTemplate,
        RewardType.OrderCoin => flyingOrderCoinTemplate,
        RewardType.Gear => gearTemplate,
        _ => null,
    };

    /// <summary>The experience of village buildings is shown by the buildings.</summary>
    public bool ShouldLogError(RewardType rewardType) => rewardType != RewardType.VillageBuildingXP;

    // What has no counter

    public Sequence SpawnFlyingEgg(int count, Vector3 position) => BurstWithSound(count, position, flyingEggTemplate);
    public Sequence SpawnFlyingHalloweenCandy(int count, Vector3 position) => BurstWithSound(count, position, flyingHalloweenCandy);
    public Sequence SpawnFlyingHalloweenPumpkin(int count, Vector3 position) => BurstWithSound(count, position, flyingHalloweenPumpkin);
    public Sequence SpawnFlyingXmasToken(int count, Vector3 position) => BurstWithSound(count, position, flyingXmasToken);
    public Sequence SpawnFlyingTicket(int count, Vector3 position) => Burst(count, position, flyingTicketTemplate);
    public Sequence SpawnFlyingNails(int count, Vector3 position) => Burst(count, position, flyingNailsTemplate);
    public Sequence SpawnFlyingPaint(int count, Vector3 position) => Burst(count, position, flyingPaintTemplate);
    public Sequence SpawnFlyingGlass(int count, Vector3 position) => Burst(count, position, flyingGlassTemplate);
    public Sequence SpawnFlyingMinigameLives(int count, Vector3 position) => Burst(count, position, flyingMinigameLife);
    public Sequence SpawnFlyingDice(int count, Vector3 position) => Burst(count, position, flyingDice);
    public Sequence SpawnFlashsale(int count, Vector3 position) => Burst(Math.Min(count, 10), position, flashsaleTemplate);
    public Sequence SpawnX2Speed(int count, Vector3 position) => Burst(Math.Min(count, 10), position, x2SpeedTemplate);
    public Sequence SpawnX4Speed(int count, Vector3 position) => Burst(Math.Min(count, 10), position, x4SpeedTemplate);
    public Sequence SpawnX2OrderCoin(int count, Vector3 position) => Burst(Math.Min(count, 10), position, x2OrderCoinTemplate);
    public Sequence SpawnX4OrderCoin(int count, Vector3 position) => Burst(Math.Min(count, 10), position, x4OrderCoinTemplate);

    /// <summary>Cards of any kind.</summary>
    public Sequence SpawnFlyingGenericCard(int count, Vector3 position)
    {
        List<SceneObject> cards = [];
        if (flyingCardTemplate.Exists())
            foreach (Transform child in flyingCardTemplate.Transform.Children) FindActiveImages(child.Object, cards);
        return Burst(count, position, cards);
    }

    public void SpawnFlyingPremiumPass(Vector3 position) => Zoom(flyingPremiumPass, position);

    private Sequence FlyTo(
        Transform? counter, SceneObject? template, int count, Vector3 start, float radius = Wide, Action<SceneObject>? preProcessEach = null) =>
        SpawnFlying(template, start, PositionOf(counter), count, radius, preProcessEach: preProcessEach, counter: counter);

    /// <summary>Bursts where the player can't see the counter.</summary>
    private Sequence FlyOrBurst(
        Transform? counter, SceneObject? template, int count, Vector3 start, Action<SceneObject>? preProcessEach = null)
    {
        SoundManager.Instance?.PlayGemSound();
        return counter.Exists() && counter.Object.ActiveInScene
            ? FlyTo(counter, template, count, start, Narrow, preProcessEach)
            : Burst(count, start, [template], preProcessEach);
    }

    private Sequence BurstWithSound(int count, Vector3 position, SceneObject? template)
    {
        SoundManager.Instance?.PlayGemSound();
        return Burst(count, position, template);
    }

    private static void FindActiveImages(SceneObject thing, List<SceneObject> into)
    {
        if (!thing.Active) return;
        if (thing.Get<UiImage>() is { Enabled: true }) into.Add(thing);
        foreach (Transform child in thing.Transform.Children) FindActiveImages(child.Object, into);
    }
}
