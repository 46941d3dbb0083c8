using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

// How rewards arrive.
public static partial class RewardCommons
{
    private const int MostIcons = 12, MostConvertedIcons = 10;

    /// <summary>Seconds between what arrives and the next.</summary>
    private const float Interval = 0.6f;

    /// <summary>Gives a reward, which flies home from the middle of the screen.</summary>
    public static void GiveAndShow(World world, RewardValue reward)
    {
        reward.GiveReward(world, out GivenRewardData given);
        if (CommonUI.Current is { } ui) SpawnUIFX(ui.Transform.Position, given, reward.Type, reward.Amount, withAmountText: false);
    }

    /// <param name="given">What really happened; without it only the type and the amount count.</param>
    public static void SpawnUIFX(Vector3 pos, GivenRewardData? given, RewardType type, double amount, bool withAmountText)
    {
        if (CommonUI.Current is not { } ui || type is RewardType.MissionFreeChest or RewardType.MissionPremiumChest) return;
        if (RewardTypeUtils.IsSupervisorCard(type) || RewardTypeUtils.IsTreeCard(type)) ShowCards(ui, pos, given, amount, withAmountText);
        else if (RewardTypeUtils.IsProcessorType(type)) ShowProcessed(pos, given, type, amount, withAmountText);
        else if (RewardTypeUtils.IsChest(type))
        {
            if (!RewardTypeUtils.IsInstantOpenChest(type))
                ui.SpawnSingleFlyingChest(RewardTypeUtils.GetChestType(type), (int)amount, 0, pos, withAmountText);
        }
        else ShowIcons(ui, pos, given, type, amount, withAmountText);
    }

    /// <summary>The place on the screen from which something arrives that is won at a place in the world.</summary>
    public static Vector3 PlaceOnScreen(Vector3 place) =>
        CommonUI.Current?.FindOver(place) ?? place;

    /// <summary>Lets rewards arrive from the middle of the screen, one after another.</summary>
    /// <returns>In how many seconds the next could follow.</returns>
    public static float SpawnUIFXInTurn(IEnumerable<(IComposedReward Reward, GivenRewardData Given)> rewards, bool withAmountText)
    {
        float delay = 0;
        foreach ((IComposedReward reward, GivenRewardData given) in rewards)
        {
            Executor.Instance.Delay(delay, () =>
            {
                if (CommonUI.Current is { } ui) reward.SpawnUIFX(ui.Transform.Position, given, withAmountText);
            });
            delay += Interval;
        }
        return delay;
    }

    private static void ShowCards(CommonUI ui, Vector3 pos, GivenRewardData? given, double amount, bool withAmountText)
    {
        if (given == null)
        {
            ui.SpawnFlyingGenericCard((int)amount, pos);
            if (withAmountText) ui.SpawnAmountText($"x{(int)amount}", pos);
            return;
        }
        if (given.supervisorCardsGiven is { Count: > 0 } managers)
            ui.SpawnFlyingSupervisors(managers.Select(static cards => (cards.Key, (int)cards.Value)), pos);
        if (given.treeCardsGiven is { Count: > 0 } trees) ui.SpawnFlyingTreeCards(trees.Select(static cards => (cards.Key, (int)cards.Value)), pos);
        SpawnItemConversion(pos, given, withAmountText, ui);
    }

    /// <summary>Lets the processors that decided what the reward is show it. If there are none, what was in it appears, one after another.</summary>
    private static void ShowProcessed(Vector3 pos, GivenRewardData? given, RewardType type, double amount, bool withAmountText)
    {
        if (given == null || World.Shown is not { } world) return;
        bool isShown = false;
        if (world.ContentReferencing.RewardProcessingManager is { } manager && manager.TryGetProcessors(type, out var processors))
        {
            foreach (IRewardProcessor processor in processors!.Where(processor => processor.CanProcessUIFX(world, given)))
            {
                processor.ProcessUIFX(world, given, pos, amount, withAmountText);
                isShown = true;
            }
        }
        if (isShown || given.subGivens is not { } within) return;
        foreach ((int index, GivenRewardData sub) in within.Index())
            Executor.Instance.Delay(index * Interval, () => SpawnUIFX(pos, sub, sub.givingData.Type, sub.givingData.Amount, withAmountText));
    }

    /// <summary>Shows icons. Only money and materials have their amount beside them.</summary>
    private static void ShowIcons(CommonUI ui, Vector3 pos, GivenRewardData? given, RewardType type, double amount, bool withAmountText)
    {
        int count = (int)Math.Min(MostIcons, Math.Abs(Math.Truncate(amount)));
        if (type == RewardType.MaterialBundle)
        {
            ui.SpawnFlyingReward(RewardType.ResourceNail, (int)(given?.givingData.Nails ?? 0), pos);
            ui.SpawnFlyingReward(RewardType.ResourcePaint, (int)(given?.givingData.Paints ?? 0), pos);
        }
        else if (type is RewardType.Blueprint or RewardType.BlueprintPiece)
        {
            if (given?.givingData is { Blueprint: { } plan, BlueprintPieceIndex: >= 0 and var piece }) CommonUI3.Current?.SpawnBlueprintPiece(pos, plan, piece);
            else ui.SpawnFlyingBlueprint(1, pos);
            SpawnItemConversion(pos, given, withAmountText, ui);
        }
        else if (type == RewardType.Item && given?.givingData.Item is { } item) CommonUI3.Current?.SpawnHoveringItem(pos, item);
        else if (type == RewardType.TimeTravel)
        {
            ui.SpawnFlyingTimeTravel(pos);
            if (given is not { isPaidOut: false }) ui.SpawnFlyingCash(count, pos);
        }
        else if (given?.givingData.Target is IResource resource)
        {
            ui.SpawnFlyingResource(count, pos, resource);
            if (withAmountText) ui.SpawnAmountText($"+{new NumberDisplay(amount)}", pos);
        }
        else if (given?.givingData.Target is VillageStatueVisual or UserAvatarCSO)
        {
            ui.SpawnPicture(given.givingData.Icon, pos);
            SpawnItemConversion(pos, given, withAmountText, ui);
        }
        else
        {
            if (ui.SpawnFlyingCurrency(count, pos, RewardTypeUtils.GetCurrency(type)) == null)
                ui.SpawnFlyingReward(type, count, pos, given?.givingData.Icon);
            bool isCounted = RewardTypeUtils.IsCurrency(type) || RewardTypeUtils.IsConstructionResource_Single(type);
            if (withAmountText && isCounted) ui.SpawnAmountText($"+{new NumberDisplay(amount)}", pos);
        }
    }

    /// <summary>What the player got for cards and pieces that were too many.</summary>
    public static void SpawnItemConversion(Vector3 pos, GivenRewardData? given, bool withAmountText, CommonUI ui)
    {
        if (given?.itemConversions is not { } conversions) return;
        Show(conversions.Sum(static paid => paid.Diamond), count => ui.SpawnFlyingGem(count, pos));
        Show(conversions.Sum(static paid => paid.BizPoint), count => ui.SpawnFlyingBizPoint(count, pos));
        Show(conversions.Sum(static paid => paid.Reputation), count => ui.SpawnFlyingReputation(count, pos));

        void Show(double sum, Action<int> fly)
        {
            if (sum <= 0) return;
            fly((int)Math.Min(MostConvertedIcons, sum));
            if (withAmountText) ui.SpawnAmountText($"+{new NumberDisplay(sum)}", pos);
        }
    }
}
