using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Lets something follow on the purchase of any of some products. What it gives is saved together with the purchase.</summary>
public class CIAPPurchaseListener : ComposedSO
{
    public List<CIAPTargetProduct> listenProducts2 = [];

    /// <summary>Triggered first, before the listeners.</summary>
    public List<ActionCSO> actions = [];

    /// <summary>Raised with the product that was bought.</summary>
    public DesignerEvent<Inventory.Product> onProductPurchased = new();

    public CallbackList<CIAPPurchaseListener, Inventory.Product> OnProductPurchased { get; set; } = new();

    public void HandlePurchase(Inventory.Product product)
    {
        DoHandlePurchase(product);
        foreach (ActionCSO action in actions) action.TriggerAction();
        onProductPurchased.Invoke(product);
        OnProductPurchased.Invoke(this, product);
    }

    protected virtual void DoHandlePurchase(Inventory.Product product) { }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(UniversalActionManager.News<IAPPurchasedAction>(), OnPurchased);
    }

    private void OnPurchased(IAPPurchasedAction purchase)
    {
        if (listenProducts2.Exists(known => known.ProductID == purchase.Product.id)) HandlePurchase(purchase.Product);
    }
}

/// <summary>Accepts the purchase of one product.</summary>
public sealed class ActionFilterCSO_IAPPurchased : ActionFilterCSO
{
    /// <summary>The product's id in the store.</summary>
    public string productID = "";

    protected override bool SelfAcceptAction(IAction action) => action is IAPPurchasedAction { Product: var bought } && bought.id == productID;
}
