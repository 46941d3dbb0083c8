/*
 * Fills one list view from two sources: offer content found by search, and the products known to
 * the inventory. Each entry pairs a title with a lambda, so state, price and purchase count are
 * worked out when that lambda runs, not when the list is built. For offers the text joins a state
 * with the yes/no conditions gathered by reflection.
 */
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Core.Reflection;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Lists all that can be offered or sold, with what it waits for.</summary>
public sealed class DebugPanel_IAP : View<IReadOnlyList<ObjectExposedItem>>
{
    public void DebugView_AllOffers() => Setup([.. ContentSearch.All<AssetContent>().Where(static content => content is IShopOffer or ProductOffer)
        .Select(static offer => new ObjectExposedItem($"{offer.WorldIfAny?.DebugName}: {offer.Name}", () => $"{StateOf(offer)} {string.Join(", ", ConditionsOf(offer))}"))]);

    public void DebugView_AllProducts() => Setup([.. Inventory.Instance.Products
        .Select(static product => new ObjectExposedItem(product.id, () => $"{product.LocalizedPriceString}{(product.Available ? "" : ", elsewhere")}, bought: {Store.GetBoughtCount(product.id)}"))]);

    /// <summary>
    /// ProductOffer is tested first and prints its own CurrentState; any other offer is reduced to
    /// two words by IsOffered.
    /// </summary>
    private static string StateOf(object offer) =>
        offer is ProductOffer older ? $"{older.CurrentState}" : offer is IShopOffer { IsOffered: true } ? "Offered" : "Not offered";

    /// <summary>Whatever is authored on the offer and its behaviours and can be true or false.</summary>
    private static IEnumerable<string> ConditionsOf(object offer) =>
        ((IEnumerable<object>?)(offer as GenericOffers.GenericOffer)?.Behaviors ?? []).Prepend(offer)
            .SelectMany(static part => part.GetType().GetFields().Select(field => (field.Name, Condition: field.GetValue(part) as BoolCSO)))
            .Where(static field => field.Condition != null).Select(static field => $"{field.Name}: {(field.Condition!.Value ? "yes" : "no")}");
}
