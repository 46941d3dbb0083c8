using Engine;

namespace Varrow;

public sealed partial class Inventory
{
    public sealed class Product
    {
        public enum TargetWorld
        {
            /// <summary>Where the player is.</summary>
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

        public Bonus[] bonuses = [];

        /// <summary>The last purchase, as the platform's store calls it.</summary>
        [DeclaredOnly]
        public string? TransactionId => null;

        public int GemBonus => AmountOf(BonusType.Gem);

        public int BizPointBonus => AmountOf(BonusType.BizPoint);

        public int TicketBonus => AmountOf(BonusType.Ticket);

        public Bonus[] SupervisorBonus => BonusesByType(BonusType.Supervisor);

        public Bonus[] BlueprintBonus => BonusesByType(BonusType.Blueprint);

        public int BlueprintBonusCount => BlueprintBonus.Sum(bonus => bonus.AmountInt);

        /// <summary>Cards of managers that chance picks.</summary>
        public int GenericCardBonusCount => SupervisorBonus.Where(bonus => bonus.data == null).Sum(bonus => bonus.AmountInt);

        /// <summary>The first of that type, or null.</summary>
        public Bonus? BonusByType(BonusType type) => Array.Find(bonuses, bonus => bonus.type == type);

        public Bonus[] BonusesByType(BonusType type) => Array.FindAll(bonuses, bonus => bonus.type == type);

        private int AmountOf(BonusType type) => BonusByType(type)?.AmountInt ?? 0;
    }
}
