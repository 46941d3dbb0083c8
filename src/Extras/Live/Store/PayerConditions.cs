/*
 * Provides two conditions about paying players. The ad-free one reads the main world and lists its
 * parameter as the live source, while the payer one joins a saved flag with the store's purchase
 * counts and announces changes itself when the store reports a purchase.
 */
using Varrow;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>True for players who have bought the advertisements away.</summary>
public sealed class HasAdFreeCSO : BoolCSO
{
    public override bool Value => Universe.MainWorld.AdFree;

    public IParameter AdFreeParameter => Universe.MainWorld.Parameters.AdFree;

    protected override IEnumerable<IReactive?> LiveSources => [AdFreeParameter];
}

/// <summary>The player has bought something for real money.</summary>
public sealed class IsPayerCSO : BoolCSO
{
    [Saved("anyPurchaseMadeSinceCreated")] private bool _anyPurchaseMadeSinceCreated;

    /// <summary>
    /// Counts of 0 and 2 give true; with only zeros, the saved flag decides.
    /// </summary>
    public override bool Value => _anyPurchaseMadeSinceCreated || Store.Purchases.Values.Any(static count => count > 0);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Store.Instance.Purchased, OnPurchased);
        Listen(Store.Instance.PurchaseValidated, InvokeValueChanged);
    }

    private void OnPurchased(string product)
    {
        // Set before the change is announced, so listeners that read Value already see true.
        _anyPurchaseMadeSinceCreated = true;
        InvokeValueChanged();
    }
}
