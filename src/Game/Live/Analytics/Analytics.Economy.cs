using GameFrameworkV1;
using Varrow.Idle;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

// The placement is where it came from or went to, the item what was bought.
public static partial class Analytics
{
    /// <param name="prevAmountOverride">What there was before, if the world does not know it.</param>
    public static void OnCurrencyGet(World? world, Currency curr, double value, string placement, double? prevAmountOverride = null) { }

    public static void OnCurrencySpend(World? world, Currency curr, double value, string placement, string item) { }

    public static void OnCurrency2025Get(
        World? world, ICurrency currency, double value, string placement, double? prevAmountOverride = null)
    {
    }

    public static void OnCurrency2025Spend(World? world, ICurrency currency, double value, string placement, string item) { }

    public static void OnDiamondReceived(double amount, string context) { }

    public static void OnDiamondSpent(double amount, string context, string item) { }

    public static void OnVillageCoinGet(double amount, double newTotal, string placement) { }

    public static void OnVillageCoinSpend(double amount, double newTotal, string placement, string item) { }

    public static void OnSupervisorCardGet(string manager, int value, string placement, double total) { }

    public static void OnSupervisorCardSpend(string manager, int value, string placement, double total) { }

    public static void OnSupervisorProgress(Supervisor sup, string manager, int level) { }

    public static void OnOrderCoinGet(double amount, double score, string source) { }

    public static void OnDiceReward(
        string reward_type, string reward_amount, string rolls_value, string rolls_left, Extras? metadata = null)
    {
    }

    public static void OnOfferwallGetDiamond(double value) { }
}
