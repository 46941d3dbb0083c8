using Brackwen;
using Engine;

namespace Varrow;

public sealed partial class Store
{
    /// <summary>
    /// A purchase waits until there is a game that can take it, and that neither somebody else's progress nor the next factory is about to replace. It counts
    /// as done only when the game is saved with it twice, so whatever happens to the program or to its last save, the platform sends it again or the player
    /// has it.
    /// </summary>
    private void Receive(StoreTransaction transaction) => Grant(transaction).Forget();

    private async Task Grant(StoreTransaction transaction)
    {
        if (Inventory.Instance.Find(transaction.ProductId) is not { } product)
        {
            Logger.Error<Store>("No Product {0}", transaction.ProductId);
            End(transaction.ProductId);
            return;
        }
        await MainThread.Until(static () => PurchaseHandler.PurchasesQueue.Handler != null && !GameplayStatics.IsInTransition);
        try
        {
            bool isNew = !IsRemembered(transaction);
            if (isNew && !HandOver(transaction, product)) return;
            await SaveLoadStatics.Save(SaveRequestSource.IAP);
            if (isNew) Analytics.OnPurchaseValidated(product);
            PurchaseValidated.Invoke(product.id);
        }
        finally
        {
            End(product.id);
        }
        await SaveLoadStatics.Save(SaveRequestSource.WorldSaveDirty);
        Platform?.Finish(transaction);
    }

    /// <summary>Gives the player what was bought; false if nothing came of it.</summary>
    private bool HandOver(StoreTransaction transaction, Inventory.Product product)
    {
        // The server may have heard of this very purchase, and then its save was lost.
        if (product.productType == ProductType.NonConsumable && HasBought(product.id) && GetBoughtCount(product.id) > 0)
        {
            Logger.Error<Store>("Product {0} already bought", product.id);
            Platform?.Finish(transaction);
            return false;
        }
        Analytics.OnIAPHandlePurchaseStarted(product, transaction.Id);
        try
        {
            product.TransactionId = transaction.Id;
            UpdateSubscription(product);
            Remember(transaction, product.FreeTrial);
            PurchaseHandler.PurchasesQueue.Queue(product);
            // Offers give their goods now: nothing saves before all is there.
            Purchased.Invoke(product.id);
            EventDispatcher.Instance.Dispatch(EventType.PurchaseSuccess, product.id);
            return true;
        }
        catch (Exception exception)
        {
            // The platform sends it again at the next start.
            Forget(transaction, product.FreeTrial);
            Logger.Error<Store>("Error handling purchase {0} ({1})", product.id, exception);
            return false;
        }
    }
}
