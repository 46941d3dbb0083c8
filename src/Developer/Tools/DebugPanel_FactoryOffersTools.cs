using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

/// <summary>Lets the offers of factories come and go sooner.</summary>
public sealed class DebugPanel_FactoryOffersTools : ADataProvider
{
    /// <summary>In seconds.</summary>
    public double CooldownIn => TimeUntil(FOSystem?.NextOfferCooldownUntilTime);

    public string ActiveOffer => FOSystem?.ActiveOffer?.Title ?? "";

    /// <summary>In seconds.</summary>
    public double ActiveOfferExpireIn => TimeUntil(FOSystem?.ActiveOffer?.ExpireTime);

    private FactoryOfferSystem? FOSystem =>
        field ??= World.Main?.Compositions.FindBeside<FactoryOfferSystem>().FirstOrDefault();

    /// <summary>Shortens the wait for the next offer to a tenth.</summary>
    public void ReduceCooldownTime()
    {
        if (CooldownIn > 0) FOSystem!.NextOfferCooldownUntilTime = GameplayStatics.CurrentTime + CooldownIn / 10;
    }

    /// <summary>Shortens the time of the offer to a tenth.</summary>
    public void ReduceExpireIn()
    {
        if (ActiveOfferExpireIn > 0) FOSystem!.ActiveOffer!.ExpireTime = GameplayStatics.CurrentTime + ActiveOfferExpireIn / 10;
    }

    public void ResetAll() => FOSystem?.Test_ResetAll();

    public void ShowOfferPopup() => FOSystem?.ActiveOffer?.Open();

    protected override void OnUpdate() => TriggerChangedAll();

    private static double TimeUntil(double? time) => Math.Max(0, Math.Round((time ?? 0) - GameplayStatics.CurrentTime));
}
