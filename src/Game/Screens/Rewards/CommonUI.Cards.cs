using BrackwenTreeSystem;
using Engine;
using OstrelExtra;
using Varrow.Idle;

// Cards that are held up for a moment, one after another, and texts.
public sealed partial class CommonUI
{
    private const float HoldTime = 0.5f, ChestInterval = 0.65f, AmountTextTime = 0.6f, RewardCardInterval = 1.1f,
        RewardCardHoldTime = 0.85f;

    /// <summary>A card for each kind of chest; answers when the last one appears, counted from the first.</summary>
    public float SpawnFlyingChests(
        IEnumerable<ChestType> chests, Vector3? position = null, bool withAmountTexts = false, float startDelay = 0)
    {
        Dictionary<ChestType, int> amounts = [];
        foreach (ChestType chest in chests) amounts[chest] = amounts.GetValueOrDefault(chest) + 1;
        return SpawnFlyingChests(amounts, position, withAmountTexts, startDelay);
    }

    /// <inheritdoc cref="SpawnFlyingChests(IEnumerable{ChestType}, Vector3?, bool, float)"/>
    public float SpawnFlyingChests(
        IReadOnlyDictionary<ChestType, int> amounts, Vector3? position = null, bool withAmountTexts = false, float startDelay = 0)
    {
        float delay = 0, next = 0;
        foreach ((ChestType type, int count) in amounts)
        {
            delay = next;
            SpawnSingleFlyingChest(type, count, delay + startDelay, position, withAmountTexts);
            next += ChestInterval;
        }
        return delay;
    }

    public void SpawnSingleFlyingChest(ChestType cType, int amount, float delay = 0, Vector3? position = null, bool withAmountTexts = false) =>
        SpawnPictureCard(World.Shown?.RewardManager.GetNewChest(cType)?.VisualConfig.RewardIcon,
            withAmountTexts ? $"x{amount}" : null, delay, position);

    /// <summary>Lets a clock fly, for time that has become money.</summary>
    public void SpawnFlyingTimeTravel(Vector3? position = null) =>
        SpawnPictureCard(GameConfig.Instance.GetRewardInfo(RewardType.TimeTravel)?.Icon, null, 0, position);

    /// <summary>What there is only one of, such as a look of the statue.</summary>
    public void SpawnPicture(Sprite? picture, Vector3 position) => SpawnPictureCard(picture, null, 0, position);

    /// <summary>A card for each manager; answers when the last one appears.</summary>
    public float SpawnFlyingSupervisors(IEnumerable<(Supervisor Supervisor, int Amount)> supervisors, Vector3? position = null) =>
        SpawnRewardCards(flyingSupervisorTemplate, supervisors.Select(static cards => new RewardValue(RewardType.Card, cards.Amount, cards.Supervisor)),
            position);

    /// <summary>A card for each kind of tree; answers when the last one appears.</summary>
    public float SpawnFlyingTreeCards(IEnumerable<(TreeKind TreeKind, int Amount)> trees, Vector3? position = null) =>
        SpawnRewardCards(flyingTreeCardTemplate, trees.Select(static cards => new RewardValue(RewardType.TreeCard, cards.Amount, cards.TreeKind)), position);

    private float SpawnRewardCards(ChestRewardView? template, IEnumerable<RewardValue> rewards, Vector3? position)
    {
        float delay = 0;
        foreach ((int index, RewardValue reward) in rewards.Index())
        {
            if (SpawnCard(template?.Object, position) is not { } card) break;
            ChestRewardView view = card.Get<ChestRewardView>()!;
            view.Setup(new(reward));
            delay = index * RewardCardInterval;
            Reveal(card, delay, RewardCardHoldTime, view.TearDown);
        }
        return delay;
    }

    /// <summary>A text such as "+12". How it moves is up to its template.</summary>
    public void SpawnAmountText(string textValue, Vector3 position)
    {
        if (Spawn(amountTextTemplate, flyingParent) is not { } text) return;
        text.Transform.Position = position;
        text.GetInChildren<ILabel>(includeInactive: true)?.Text = textValue;
        Tween.Sequence().Pause(AmountTextTime).Link(text).OnCompleted(() => Despawn(text));
    }

    private void SpawnPictureCard(Sprite? picture, string? amount, float delay, Vector3? position)
    {
        if (SpawnCard(flyingChestTemplate, position) is not { } card) return;
        Locator.Locate(card, "picture", includeInactive: true)?.Get<UiImage>()?.OverrideSprite = picture;
        if (Locator.Locate(card, "amount", includeInactive: true) is { } place)
        {
            place.Object.Active = amount != null;
            place.Get<ILabel>()?.Text = amount ?? "";
        }
        Reveal(card, delay);
    }

    private SceneObject? SpawnCard(SceneObject? template, Vector3? position)
    {
        if (Spawn(template, flyingParent) is not { } card) return null;
        card.Transform.Position = position ?? Transform.Position;
        card.Transform.LocalScale = Vector3.Zero;
        card.GetOrAdd<UiGroup>().Opacity = 1;
        return card;
    }

    /// <summary>The card grows and is held up, then rises and fades.</summary>
    private void Reveal(SceneObject card, float delay, float holdTime = HoldTime, Action? onEnd = null) => Tween.Sequence().Id(card).Link(card)
        .Pause(delay)
        .Append(card.Transform.TweenScale(1, 0.2f).Ease(Ease.OutBack))
        .Pause(holdTime)
        .Append(card.Get<UiGroup>()!.TweenOpacity(0, 0.25f))
        .Join(card.Transform.TweenLocalMove(Vector3.Up * 400, 0.25f).Relative())
        .OnCompleted(() =>
        {
            onEnd?.Invoke();
            Despawn(card);
        });
}
