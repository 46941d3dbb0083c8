using Engine;
using GameFrameworkV1;
using GenericOffers;
using OstrelExtra;
using Pellmark.Variant;
using Varrow.Idle;

namespace Varrow;

/// <summary>Tells the player that a currency does not suffice.</summary>
public static class MissingMoney
{
    /// <param name="place">What the player pressed, in the world.</param>
    public static void Tell(Currency currency, Vector3 place)
    {
        if (currency == Currency.Diamond) NotEnoughDiamondPopup.OpenPopup();
        else if (currency != Currency.XmasSnowflake || !NotEnoughSnowflakePopup.TryOpen()) ShowTooltip(currency, place);
    }

    /// <summary>Only says that a currency is missing. <see cref="Tell(Currency, Vector3)"/> also offers to buy diamonds.</summary>
    public static void ShowTooltip(Currency currency, Vector3 place) => SimpleTooltip.Current?.Show(TextFor(currency), place);

    /// <summary>Names the first part of a price that the player can't pay.</summary>
    /// <returns>Whether there is one.</returns>
    public static bool Tell(IEnumerable<GameFrameworkV1.ISpendable> price, Vector3 place)
    {
        if (price.FirstOrDefault(static cost => !cost.IsSpendable.Value) is not IResourceSpendable { Resource.ResourceVisual: { } scarce }) return false;
        SimpleTooltip.Current?.Show(string.Format(T._("Game/Not enough X"), scarce.DisplayName.Value), place);
        return true;
    }

    /// <summary>Hears of prices that the player could not pay. If diamonds are missing, it offers some.</summary>
    public static void OfferDiamonds(ISpendablesConsumer consumer, SpendablesConsumeResult result)
    {
        if (result.Missing.Any(static missing => missing.Resource is ICurrency { CurrencyType: CurrencyType_2025.Diamond })) NotEnoughDiamondPopup.OpenPopup();
    }

    private static string TextFor(Currency currency) => currency switch
    {
        Currency.VillageCoin => T._("Village/Not enough Village coin"),
        Currency.Gold => string.Format(T._("Game/Not enough X"), T._(VariantManager.Get<string>("UI__Main__Coins") ?? "")),
        _ => string.Format(T._("Game/Not enough X"), GameConfig.Instance.GetCurrencyInfo(currency)?.DisplayName ?? "Unknown_Currency"),
    };
}
