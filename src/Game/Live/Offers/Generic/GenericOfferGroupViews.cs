using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace GenericOffers;

/// <summary>All that a group offers. Closes when there is nothing left.</summary>
public class DynamicOfferGroupPopup : MVCViewPopup<GenericOfferGroup>
{
    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(ViewData?.OnActiveOffersChanged, CloseIfEmpty);
    }

    private void CloseIfEmpty()
    {
        if (ViewData is { ActiveOffers.Count: 0 }) RequestDismiss();
    }
}

/// <summary>Snowflakes are missing. Here are some.</summary>
public sealed class NotEnoughSnowflakePopup : DynamicOfferGroupPopup
{
    /// <returns>False if nobody sells any.</returns>
    public static bool TryOpen()
    {
        GenericOfferGroup? sellers = ContentSearch.All<GenericOfferGroup>()
            .FirstOrDefault(static group => group.soldCurrency == Currency.XmasSnowflake && group.ActiveOffers.Count > 0);
        if (sellers == null) return false;
        PopupController.Open<NotEnoughSnowflakePopup>(sellers);
        return true;
    }
}
