using Engine;
using OstrelExtra;

// Cards that are held up for a moment, one after another, and texts.
public sealed partial class CommonUI
{
    private const float HoldTime = 0.5f, ChestInterval = 0.65f, AmountTextTime = 0.6f;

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

    public void SpawnSingleFlyingChest(
        ChestType cType, int amount, float delay = 0, Vector3? position = null, bool withAmountTexts = false)
    {
        if (SpawnCard(flyingChestTemplate, position) is not { } card) return;
        card.GetInChildren<EnumTrigger>(includeInactive: true)?.SetEnum_Int((int)cType);
        if (Locator.Locate(card, "amount", includeInactive: true) is { } place)
        {
            place.Object.Active = withAmountTexts;
            place.Get<ILabel>()?.Text = $"x{amount}";
        }
        Reveal(card, delay).Join(card.Transform.TweenLocalMove(Vector3.Up * 400, 0.25f).Relative());
    }

    public void SpawnFlyingTimeTravel(Vector3? position = null)
    {
        if (SpawnCard(flyingTimeTravel, position) is not { } card) return;
        Vector3 place = card.Transform.LocalPosition;
        Reveal(card, 0).Join(card.Transform.TweenLocalMove(new(place.X, 300, place.Z), 0.25f));
    }

    /// <summary>A text such as "+12". How it moves is up to its template.</summary>
    public void SpawnAmountText(string textValue, Vector3 position)
    {
        if (Spawn(amountTextTemplate, flyingParent) is not { } text) return;
        text.Transform.Position = position;
        text.GetInChildren<ILabel>(includeInactive: true)?.Text = textValue;
        Tween.Sequence().Pause(AmountTextTime).Link(text).OnCompleted(() => Despawn(text));
    }

    private SceneObject? SpawnCard(SceneObject? template, Vector3? position)
    {
        if (Spawn(template, flyingParent) is not { } card) return null;
        card.Transform.Position = position ?? Transform.Position;
        card.Transform.LocalScale = Vector3.Zero;
        card.GetOrAdd<UiGroup>().Opacity = 1;
        return card;
    }

    /// <summary>The card grows and is held up, then fades. What is joined to it moves the fading card.</summary>
    private Sequence Reveal(SceneObject card, float delay) => Tween.Sequence().Id(card).Link(card)
        .Pause(delay)
        .Append(card.Transform.TweenScale(1, 0.2f).Ease(Ease.OutBack))
        .Pause(HoldTime)
        .Append(card.Get<UiGroup>()!.TweenOpacity(0, 0.25f))
        .OnCompleted(() => Despawn(card));
}
