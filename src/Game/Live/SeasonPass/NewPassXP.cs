using Brackwen.OrderFeature;
using Engine;
using OstrelExtra.Composition;

/// <summary>For what the player gains experience in a pass at the moment: reports name it.</summary>
public static class NewPassXPContextual
{
    internal const string Unset = "_context_unset_", UnsetItem = "_item_unset_";

    static NewPassXPContextual() => RunReset.Register(static () => (Context, Item) = (Unset, UnsetItem));

    public static string Context { get; private set; } = Unset;

    /// <summary>Which of them, such as the name of a goal.</summary>
    public static string Item { get; private set; } = UnsetItem;

    /// <summary>Holds until it is disposed.</summary>
    public class AllScope : IDisposable
    {
        private readonly (string, string) _previous = (Context, Item);

        public AllScope(string context, string item) => (Context, Item) = (context, item);

        public void Dispose() => (Context, Item) = _previous;
    }

    public sealed class ContextScope(string context) : AllScope(context, Item);

    public sealed class ItemScope(string item) : AllScope(Context, item);
}

/// <summary>Orders count for the pass above.</summary>
public sealed class NewpassExternalXP : ComposedSO
{
    public double xpFromSawmillOrder, xpFromWorkshopOrder;

    /// <summary>The points for any order in the world of a live event.</summary>
    public double xpFromEventOrder = 1;

    /// <summary>Prizes of live events bring points, too.</summary>
    public bool xpFromEvent;

    public Newpass Pass { get; private set; } = null!;

    public bool XPFromEvent => xpFromEvent;

    public double GetSawmillOrderXP(Order order) => order.Manager.World.IsEventWorld ? xpFromEventOrder : xpFromSawmillOrder;

    /// <summary>Fast players get more.</summary>
    public double GetWorkshopOrderXP(ConstructionOrder order) =>
        order.Manager.World.IsEventWorld ? xpFromEventOrder : xpFromWorkshopOrder * order.GetFlashRewardMult(RewardType.VillageBuildingXP);

    public void AddXPFromSawmillOrder(Order order, double? xp = null) => AddXP(xp ?? GetSawmillOrderXP(order), "sawmill_order");

    public void AddXPFromWorkshopOrder(ConstructionOrder order, double? xp = null) => AddXP(xp ?? GetWorkshopOrderXP(order), "workshop_order");

    protected override void OnParentSet() => Pass = RequireNearestParent<Newpass>();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(UniversalActionManager.News<ClaimSawmillOrderAction>(), sold => AddXPFromSawmillOrder(sold.Order));
        Listen(UniversalActionManager.News<ClaimWorkshopOrderAction>(), built => AddXPFromWorkshopOrder(built.Order));
    }

    private void AddXP(double xp, string context)
    {
        if (Pass.IsActive) Pass.Levels.AddXP(xp, context);
    }
}

/// <summary>Sells points for the pass above.</summary>
public sealed class NewpassPurchaseXP : ComposedSO, INewpassChild
{
    [Needed] public ShopItem item = null!;

    /// <summary>Triggered when the pass has begun anew.</summary>
    public ActionCSO? renewAction;

    public Newpass Pass { get; private set; } = null!;

    public ShopItem Item => item;

    void INewpassChild.OnPassRenewed(Newpass pass) => renewAction?.TriggerAction();

    protected override void OnParentSet() => Pass = RequireNearestParent<Newpass>();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(item.OnBeforePurchased, () => Pass.Levels.SetXPContext("diamonds"));
    }
}
