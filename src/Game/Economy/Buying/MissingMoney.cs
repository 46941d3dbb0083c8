using Engine;
using OstrelExtra;
using Varrow.Idle;

namespace Varrow;

/// <summary>Tells the player that a currency does not suffice.</summary>
public static class MissingMoney
{
    /// <param name="place">What the player pressed, in the world.</param>
    public static void Tell(Currency currency, Vector3 place)
    {
        if (currency == Currency.Diamond) NotEnoughDiamondPopup.OpenPopup();
        else ShowTooltip(currency, place);
    }

    /// <summary>Only says so, also of diamonds, which <see cref="Tell(Currency, Vector3)"/> offers to buy.</summary>
    public static void ShowTooltip(Currency currency, Vector3 place) => SimpleTooltip.Current?.Show(TextFor(currency), place);

    /// <param name="name">Of what does not suffice.</param>
    public static void Tell(string name, Vector3 place) => SimpleTooltip.Current?.Show(string.Format(T._("Game/Not enough X"), name), place);

    private static string TextFor(Currency currency) => currency == Currency.VillageCoin
        ? T._("Village/Not enough Village coin")
        : string.Format(T._("Game/Not enough X"), GameConfig.Instance?.GetCurrencyInfo(currency)?.DisplayName ?? "Unknown_Currency");
}
