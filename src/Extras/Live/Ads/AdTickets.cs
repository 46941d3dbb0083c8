using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

/// <summary>Whether tickets for videos are sold here. Members need none; a split test decides for the others.</summary>
public sealed class TicketOfferView : ADataProvider
{
    /// <summary>The test's first value says where tickets are sold: 0 nowhere, 1 in the shop.</summary>
    [Needed] public SplitTest offerTest = null!;

    public DesignerEvent? onTicketStoreVisible;

    public SplitTest Test => offerTest;

    public bool VipSubscribed => Store.Instance.GetIsVIP();

    public bool HasNoOffer => Place == 0;

    public bool HasStoreOffer => Place == 1;

    public bool ShouldShowStoreTickets => !VipSubscribed && HasStoreOffer;

    private int Place => Convert.ToInt32(offerTest.Get(offerTest.keys[0]));

    protected override void OnEnabled()
    {
        this.Listen(Store.Instance.Purchased, TriggerChangedAll);
        TriggerChangedAll();
        if (ShouldShowStoreTickets) onTicketStoreVisible?.Invoke();
    }
}

namespace ADTicket
{
    /// <summary>Tells that tickets were offered, and that somebody bought some.</summary>
    public sealed class TicketOfferEventTrigger : AssetContentSaveless, ISplitTestEventTrigger
    {
        /// <summary>Products that bring tickets.</summary>
        public List<string> productIds = [];

        /// <summary>Raised when the offer was seen, and when tickets were bought.</summary>
        public DesignerEvent? shown, bought;

        public CallbackList OnShown { get; set; } = new();

        public CallbackList<Inventory.Product, IReadOnlyDictionary<string, string>> OnPurchaseValidated { get; set; } = new();

        public void TriggerShown()
        {
            shown?.Invoke();
            OnShown.Invoke();
        }

        protected override void DoBegin()
        {
            base.DoBegin();
            Listen(Store.Instance.Purchased, OnProductPurchased);
        }

        private void OnProductPurchased(string productId)
        {
            if (!productIds.Contains(productId) || Inventory.Instance.Find(productId) is not { } product) return;
            bought?.Invoke();
            OnPurchaseValidated.Invoke(product, new Dictionary<string, string> { ["SKU"] = productId });
        }
    }
}
