using Engine;
using Varrow.Idle;

namespace Varrow;

/// <summary>Opens an offer by itself: when it begins, at its last chance, and when the player comes to its world.</summary>
public sealed class OfferPopupTrigger : SceneComponent, IValueTrigger
{
    private const float EntryDelay = 1;

    private static readonly string[] Categories = ["trigger-next"];

    /// <summary>These players see what they know already only every other time that they come.</summary>
    public CompoundConditions vipCondition = new();

    /// <summary>An offer waits until these are met.</summary>
    public CompoundConditions popupConditions = new();

    private readonly Listening _listening = new();
    private bool _hasSkipped;

    public event Action<int, double>? ValueChanged;

    public ProductOffer? PriorOffer { get; private set; }

    public bool ShouldTriggerPopup { get; private set; }

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    /// <summary>To be called by whoever shows the world.</summary>
    public void OnWorldSet(World world)
    {
        _listening.End();
        vipCondition.Setup();
        popupConditions.Setup();
        _listening.Begin(vipCondition.TearDown);
        _listening.Begin(popupConditions.TearDown);
        _listening.Begin(popupConditions.Changed, ShowWaiting);
        _listening.Begin(world.OfferManager?.OnNoticePopupOfferChanged, OnNoticed);
        PriorOffer = world.OfferManager?.OfferForPopupNotice;
        if (world.Index == 0) Settings.IrritatingPopup++;
        this.Delay(EntryDelay, Enter);
    }

    double IValueTrigger.GetValue(int category) => _hasSkipped ? 1 : 0;

    string IValueTrigger.GetDescription(int category, double value) => "";

    protected override void OnDestroyed() => _listening.End();

    private void Enter()
    {
        bool isLastChance = PriorOffer is { CurrentState: ProductOffer.State.LastChance };
        ShouldTriggerPopup = PriorOffer != null && (isLastChance || !vipCondition.Meets || Settings.IrritatingPopup == 0);
        if (!ShouldTriggerPopup)
        {
            _hasSkipped = true;
            ValueChanged?.Invoke(0, 1);
        }
        ShowWaiting();
    }

    private void OnNoticed(ProductOffer? offer, bool wantsToOpen)
    {
        (PriorOffer, ShouldTriggerPopup) = (offer, wantsToOpen);
        ShowWaiting();
    }

    private void ShowWaiting()
    {
        if (!ShouldTriggerPopup || !popupConditions.MeetsOrEmpty) return;
        ShouldTriggerPopup = false;
        ProductOffer offer = PriorOffer!;
        if (GameplayStatics.IsSwitchingWorld || World.Shown?.IsEventWorld != offer.forLte) return;
        if (GameplayStatics.IsGameplayRootObjectsReady) Show();
        else GlobalPrioritizedActionQueue.OfferPopupTrigger.Queue(new(Show, 1, static () => PopupController.Instance?.Container is { Current: null },
            "Offer_" + offer.DisplayName));

        void Show() => OfferPopupController.Instance?.Show(offer);
    }
}
