using System.Globalization;
using KZRA.Core.CallbackLists;
using Varrow.Idle;

namespace Varrow;

public sealed partial class Inventory
{
    public sealed class Product
    {
        public enum TargetWorld
        {
            /// <summary>The world in which the player is when they buy it.</summary>
            Any = 0,
            Main = 1,
            Event1 = 2,
            Event2 = 3,
            Event3 = 4,
            Event4 = 5,
        }

        public string id = "";
        public ProductType productType;
        public TargetWorld world;

        /// <summary>In US dollars.</summary>
        public float price;

        /// <summary>How long a subscription lasts.</summary>
        public SubscriptionPeriod subscriptionPeriod = new();

        public Bonus[] bonuses = [];

        /// <summary>What reports call it, if not like the others of its category.</summary>
        public string overrideAnalyticsSKUGroup = "";

        private StoreSubscription? _subscription;

        /// <summary>The platform's store says something new of the subscription.</summary>
        public CallbackList<Product> Changed { get; set; } = new();

        public Category? Category { get; internal set; }

        /// <summary>Null while the platform's store does not sell it.</summary>
        public StoreOffer? Offer { get; internal set; }

        /// <summary>The last purchase, as the platform's store calls it.</summary>
        public string? TransactionId { get; internal set; }

        public bool Purchased => Store.HasBought(id);

        /// <summary>The player has bought this product or another of its category.</summary>
        public bool CategoryPurchased => Category?.PurchasedAny ?? Purchased;

        /// <summary>False for what belongs to another world than that in which the player is.</summary>
        public bool Available => world == TargetWorld.Any || World.Shown is { } here && here.Index == world - TargetWorld.Main;

        public bool HasFreeTrial => productType == ProductType.Subscription && subscriptionPeriod.freeTrial.Ticks > 0;

        public bool Subscribed => ExpireDate > TimeController.Instance.ServerNow;

        /// <summary>The player has a subscription and pays nothing yet.</summary>
        public bool FreeTrial => _subscription is { IsFreeTrial: true };

        /// <summary>In UTC; long ago if the player has never subscribed.</summary>
        public DateTime ExpireDate => _subscription?.Expires ?? DateTime.MinValue;

        public string LocalizedPriceString => Offer?.Price ?? "$" + price.ToString(CultureInfo.InvariantCulture);

        public string? AnalyticsSKUGroup =>
            string.IsNullOrWhiteSpace(overrideAnalyticsSKUGroup) ? Category?.analyticsSKUGroup : overrideAnalyticsSKUGroup;

        public bool SameCategory(string otherID) => Category != null && Category.products.Exists(product => product.id == otherID);

        public int GemBonus => AmountOf(BonusType.Gem);

        public int BizPointBonus => AmountOf(BonusType.BizPoint);

        public int TicketBonus => AmountOf(BonusType.Ticket);

        public Bonus[] SupervisorBonus => BonusesByType(BonusType.Supervisor);

        public Bonus[] BlueprintBonus => BonusesByType(BonusType.Blueprint);

        public int BlueprintBonusCount => BlueprintBonus.Sum(bonus => bonus.AmountInt);

        /// <summary>Cards of managers that chance picks.</summary>
        public int GenericCardBonusCount => SupervisorBonus.Where(bonus => bonus.data == null).Sum(bonus => bonus.AmountInt);

        internal void UpdateSubscriptionInfo(StoreSubscription? subscription)
        {
            _subscription = subscription;
            Changed.Invoke(this);
        }

        /// <summary>The first of that type, or null.</summary>
        public Bonus? BonusByType(BonusType type) => Array.Find(bonuses, bonus => bonus.type == type);

        public Bonus[] BonusesByType(BonusType type) => Array.FindAll(bonuses, bonus => bonus.type == type);

        private int AmountOf(BonusType type) => BonusByType(type)?.AmountInt ?? 0;
    }
}
