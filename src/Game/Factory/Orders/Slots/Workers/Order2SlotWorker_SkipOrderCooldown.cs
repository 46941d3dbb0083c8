using Brackwen.TimingFeature;
using Brackwen.Updating;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>
/// Ends the rest of a place for diamonds or a video. Players without advertisements need no video, but have to wait between two skips.
/// </summary>
public sealed class Order2SlotWorker_SkipOrderCooldown : AssetContentSaveless
{
    /// <summary>The state and the clock of the worker that lets the slot rest.</summary>
    [Needed] public VariableBoolCSO isCoolingDown = null!;
    [Needed] public AssetProgressible progressible = null!;

    /// <summary>The wait between two skips without a video.</summary>
    [Needed] public AssetProgressible noAdsSkipCooldownProgressible = null!;

    public bool canSkip = true;

    /// <summary>What is spent; how much, the calculator says by the seconds that are left.</summary>
    public SpendablesConfig_Simple spendablesConfig = new();

    [Needed] public AssetCalculator_OrderSkipWaitTimeCost calculator = null!;

    private const string AnalyticContext = "order_popup", AnalyticItem = "instant_order";

    private readonly BasicBool _showRVNewOrdersWaitButton = new(), _showRVNewOrdersButton = new();
    private RuntimeSpendablesConsumer? _spendableConsumer;

    public IProgressible CooldownProgressible => progressible;

    public IProgressible NoAdsSkipCooldownProgressible => noAdsSkipCooldownProgressible;

    public ISpendablesConsumer? SpendableConsumer => _spendableConsumer;

    public IBool ShowRVNewOrdersWaitButton => _showRVNewOrdersWaitButton;

    public IBool ShowRVNewOrdersButton => _showRVNewOrdersButton;

    private double TimeTillNewOrders => progressible.TargetValue - progressible.CurrentValue;

    private bool IsAdFree => World.AdFree;

    public void StopOrderCoolDown()
    {
        isCoolingDown.SetCurrentValue(false);
        if (progressible.CurrentValue < progressible.TargetValue) progressible.SetCurrentValue(progressible.TargetValue);
    }

    /// <summary>Ends the wait, because the player has watched a video.</summary>
    public void SkipByVideo()
    {
        if (IsAdFree) SetNoAdsSkipCooldown(OrderUtils.GetSkipPause(World));
        StopOrderCoolDown();
    }

    public void SetNoAdsSkipCooldown(double seconds)
    {
        double now = GameplayStatics.CurrentTime;
        noAdsSkipCooldownProgressible.SetValues(now, now, now + seconds);
        RefreshButtons();
    }

    public void RefreshButtons()
    {
        bool isOffered = OrderUtils.CanSkip(
            World, TimeTillNewOrders, noAdsSkipCooldownProgressible.TargetValue - noAdsSkipCooldownProgressible.CurrentValue);
        _showRVNewOrdersButton.SetValue(isOffered);
        _showRVNewOrdersWaitButton.SetValue(IsAdFree && !isOffered);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        _spendableConsumer = new RuntimeSpendablesConsumer(Context, new SpendablesProducer_Simple(spendablesConfig), [])
            .SetAnalyticInfo(AnalyticContext, AnalyticItem);
        _spendableConsumer.OnSpendSuccess += OnPaid;
        _spendableConsumer.OnSpendFailed += MissingMoney.OfferDiamonds;
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(progressible.OnProgressChanged, OnProgress);
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), Advance);
        OnProgress();
    }

    private void Advance()
    {
        if (noAdsSkipCooldownProgressible.CurrentValue >= noAdsSkipCooldownProgressible.TargetValue) return;
        noAdsSkipCooldownProgressible.SetCurrentValue(GameplayStatics.CurrentTime);
        RefreshButtons();
    }

    private void OnProgress()
    {
        double price = calculator.Calculate(TimeTillNewOrders);
        foreach (GameFrameworkV1.ISpendable spendable in _spendableConsumer?.Spendables ?? [])
            ((INumberWithSet)((IResourceSpendable)spendable).SpendAmount).SetValue(price);
        RefreshButtons();
    }

    private void OnPaid(ISpendablesConsumer consumer) => StopOrderCoolDown();
}
