/*
 * Reports what the player gains and spends. Most methods work out the balance before the change
 * and pass it to TellGain or TellSpending, which send the general event and tell the publisher the
 * balance after it. Where the balance is read from the world or the currency object, the change
 * must already have been made when the method is called. Gold is dropped by the methods that take
 * a currency type. Supervisor cards, order coins and dice have events of their own and do not pass
 * through the two helpers.
 */
using System.Globalization;
using Brackwen.AnalyticsFeature;
using GameFrameworkV1;
using Selvane.Sdk;
using Varrow.Idle;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

// The placement is where it came from or went to, the item what was bought.
public static partial class Analytics
{
    /// <param name="prevAmountOverride">What there was before, if the world does not know it.</param>
    public static void OnCurrencyGet(World? world, Currency curr, double value, string placement, double? prevAmountOverride = null)
    {
        // Coins come all the time.
        if (curr == Currency.Gold) return;
        // Undoes the gain: with 350 now and 100 gained, there were 250 before. An override wins
        // over the world, and without either it counts as 0.
        double before = prevAmountOverride ?? (world == null ? 0 : world.GetCurrency(curr) - value);
        TellGain(world, NameOf(curr), KindOf(curr), value, before, placement);
    }

    public static void OnCurrencySpend(World? world, Currency curr, double value, string placement, string item)
    {
        // Things that cost nothing are not reported as spending; gains have no such check.
        if (value <= 0 || curr == Currency.Gold) return;
        // Undoes the payment: with 70 left after paying 30, there were 100 before.
        double before = world == null ? 0 : world.GetCurrency(curr) + value;
        TellSpending(world, NameOf(curr), KindOf(curr), value, before, placement, item);
    }

    /// <summary>
    /// Reads the balance from the currency object instead of the world; the world serves only to
    /// tell event from main in placement_type.
    /// </summary>
    public static void OnCurrency2025Get(
        World? world, ICurrency currency, double value, string placement, double? prevAmountOverride = null)
    {
        if (currency.CurrencyType == CurrencyType_2025.Gold) return;
        TellGain(world, NameOf(currency.CurrencyType), KindOf(currency.CurrencyType.ToCurrency()), value,
            prevAmountOverride ?? currency.Amount.Value - value, placement);
    }

    /// <summary>
    /// Like OnCurrencySpend, but adds the price back to what the currency object holds now, so the
    /// payment must have been made already.
    /// </summary>
    public static void OnCurrency2025Spend(World? world, ICurrency currency, double value, string placement, string item)
    {
        if (value <= 0 || currency.CurrencyType == CurrencyType_2025.Gold) return;
        TellSpending(world, NameOf(currency.CurrencyType), KindOf(currency.CurrencyType.ToCurrency()), value,
            currency.Amount.Value + value, placement, item);
    }

    /// <summary>Tells of something that only its feature knows, such as dice.</summary>
    public static void OnNamedCurrencyGet(World? world, string currency, double value, double before, string placement) =>
        TellGain(world, currency, EventCurrencyType.Soft, value, before, placement);

    /// <inheritdoc cref="OnNamedCurrencyGet"/>
    public static void OnNamedCurrencySpend(World? world, string currency, double value, double before, string placement, string item) =>
        TellSpending(world, currency, EventCurrencyType.Soft, value, before, placement, item);

    /// <summary>Tells of a material of the workshop, such as nails.</summary>
    public static void OnWorkshopResourceGet(World? world, ResourceType resource, double value, double before, string placement) =>
        TellGain(world, NameOf(resource), EventCurrencyType.Soft, value, before, placement);

    /// <inheritdoc cref="OnWorkshopResourceGet"/>
    public static void OnWorkshopResourceSpend(
        World? world, ResourceType resource, double value, double before, string placement, string item) =>
        TellSpending(world, NameOf(resource), EventCurrencyType.Soft, value, before, placement, item);

    /// <summary>
    /// Uses the balance of the world on the screen, or of the main world if none is shown, so the
    /// diamonds must have been added there first.
    /// </summary>
    public static void OnDiamondReceived(double amount, string context) =>
        OnCurrencyGet(World.Shown ?? World.Main, Currency.Diamond, amount, context);

    public static void OnDiamondSpent(double amount, string context, string item) =>
        OnCurrencySpend(World.Shown ?? World.Main, Currency.Diamond, amount, context, item);

    /// <summary>
    /// Sends two events: its own with newTotal, and the general one, whose balance is read from the
    /// main world. The coins must therefore be in the main world before this call.
    /// </summary>
    public static void OnVillageCoinGet(double amount, double newTotal, string placement)
    {
        Tell(Sampled, "get_village_curr", ("source", placement), ("amount", Write(amount)), ("total", Write(newTotal)));
        OnCurrencyGet(World.Main, Currency.VillageCoin, amount, placement);
    }

    public static void OnVillageCoinSpend(double amount, double newTotal, string placement, string item)
    {
        // Goes out even for a price of 0, unlike the general event below, which OnCurrencySpend
        // then drops.
        Tell(ClientFlags.AppsflyerAndFirebase, "spend_village_curr",
            ("placement", placement), ("item", item), ("price", Write(amount)), ("total", Write(newTotal)));
        OnCurrencySpend(World.Main, Currency.VillageCoin, amount, placement, item);
    }

    /// <param name="total">What the player has now.</param>
    public static void OnSupervisorCardGet(string manager, int value, string placement, double total)
    {
        // Cards get an event of their own when gained; spending them is told to the publisher
        // alone.
        Tell(Sampled, "cardget", ("placement", placement), ("value", Write(value)), ("manager", manager));
        Publisher?.TrackCurrencyGet(placement, EventCurrencyType.Card, manager, value, total);
    }

    /// <inheritdoc cref="OnSupervisorCardGet"/>
    public static void OnSupervisorCardSpend(string manager, int value, string placement, double total) =>
        Publisher?.TrackCurrencySpend(placement, EventCurrencyType.Card, manager, value, total, manager);

    public static void OnSupervisorProgress(Supervisor sup, string manager, int level)
    {
        (string, string)[] values = [("level_manager", Write(level)), ("manager", manager)];
        // The event key is added only for supervisors of an event world; for the others it is
        // missing rather than empty.
        Tell(ClientFlags.AppsflyerAndFirebase, "progress_manager",
            sup.World.IsEventWorld ? [.. values, ("event", sup.World.DebugName)] : values);
        Publisher?.TrackLevelManager(manager, level);
    }

    /// <param name="score">With these coins.</param>
    public static void OnOrderCoinGet(double amount, double score, string source) => Tell(ClientFlags.AppsflyerAndFirebase,
        "ordercoin_get", ("value", Write(amount)), ("placement", source), ("lb_score", Write(score)));

    /// <summary>
    /// The metadata goes in last and replaces values of the same name, even basic ones such as
    /// "level".
    /// </summary>
    public static void OnDiceReward(
        string reward_type, string reward_amount, string rolls_value, string rolls_left, Extras? metadata = null) =>
        LogEvent(Sampled, "dice_reward", Overlay(Add(BasicParams(),
        [
            ("reward_type", reward_type), ("reward_amount", reward_amount), ("rolls_value", rolls_value), ("rolls_left", rolls_left),
        ]), metadata));

    /// <summary>
    /// Expects the balance before the gain. With 250 before and a value of 100, the event says
    /// "250" as its amount, while the publisher hears 350.
    /// </summary>
    private static void TellGain(World? world, string currency, EventCurrencyType type, double value, double before, string placement)
    {
        // The place is judged by the world handed in, not by the one on the screen; no world
        // counts as main.
        Tell(Sampled, "currencyget", ("currency_type", currency), ("placement", placement), ("value", WriteWhole(value)),
            ("amount", WriteWhole(before)), ("placement_type", world is { IsEventWorld: true } ? "lte" : "main"));
        Publisher?.TrackCurrencyGet(placement, type, currency, value, before + value);
    }

    /// <summary>
    /// Expects the balance before the payment. The event carries that, the publisher the rest: 100
    /// before and a price of 30 give "100" and 70. Fractions are kept here, while TellGain rounds
    /// to whole numbers.
    /// </summary>
    private static void TellSpending(
        World? world, string currency, EventCurrencyType type, double value, double before, string placement, string item)
    {
        Dictionary<string, string> data = Add(BasicParams(),
        [
            ("currency_type", currency), ("placement", placement),
            // With the blank: reports of many years count on it.
            ("placement_type ", world is null or { IsMainWorld: true } ? "main" : "LTE"),
            ("item", item), ("value", Write(value)), ("amount", Write(before)),
        ]);
        LogEvent(Sampled, "currencyspend", data);
        Publisher?.TrackCurrencySpend(placement, type, currency, value, before - value, item);
        // Sends the same values a second time under another name, without going through the client
        // mask.
        MAXAnalyticsHelper.TrackEvent("virtual_resource_transaction", data);
    }

    /// <summary>
    /// Rounds and never uses an exponent: 1e20 becomes a 1 with twenty zeros, where Write would
    /// give "1E+20".
    /// </summary>
    private static string WriteWhole(double number) => number.ToString("0", CultureInfo.InvariantCulture);

    /// <summary>
    /// Diamonds alone are hard currency; anything else, even Currency.None, counts as soft.
    /// </summary>
    private static EventCurrencyType KindOf(Currency currency) => currency == Currency.Diamond ? EventCurrencyType.Hard : EventCurrencyType.Soft;

    private static string NameOf(ResourceType resource) => ResourceTypeUtils.ToRewardType(resource).ToString().ToLowerInvariant();

    /// <summary>
    /// Uses the report name of the matching Currency, so that both kinds of type share one name in
    /// reports. A type without a match keeps its own enum name.
    /// </summary>
    private static string NameOf(CurrencyType_2025 currency) =>
        currency.ToCurrency() is var held and not Currency.None ? NameOf(held) : currency.ToString();

    /// <summary>
    /// Gives "unknown" if the currency has no entry or its entry has no report name, so the value
    /// is never null.
    /// </summary>
    private static string NameOf(Currency currency) => Currencies.Of(currency)?.Report ?? "unknown";
}
