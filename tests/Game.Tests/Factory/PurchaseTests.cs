using Engine;
using Varrow;
using Varrow.Idle;
using static Varrow.Inventory;

namespace Game.Tests.Factory;

public sealed class PurchaseTests : IDisposable
{
    private readonly WholeGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_product_is_granted_where_it_belongs_and_only_as_often_as_it_can_be_bought()
    {
        Buy("gems", ProductType.Consumable, Product.TargetWorld.Any, new Bonus { type = BonusType.Gem, amount = 80 });
        Buy("gems", ProductType.Consumable, Product.TargetWorld.Any, new Bonus { type = BonusType.Gem, amount = 80 });
        Buy("points", ProductType.NonConsumable, Product.TargetWorld.Event1, new Bonus { type = BonusType.BizPoint, amount = 5 });
        Buy("points", ProductType.NonConsumable, Product.TargetWorld.Event1, new Bonus { type = BonusType.BizPoint, amount = 5 });
        Buy("hour", ProductType.Consumable, Product.TargetWorld.Main, new Bonus { type = BonusType.TimeTravel, amount = 3600 });
        Buy("nowhere", ProductType.Consumable, Product.TargetWorld.Event4, new Bonus { type = BonusType.Ticket, amount = 5 });
        Assert.Equal((160, 0, 5, 3600, 0), (WholeGame.Main.Diamond, WholeGame.Main.BizPoint, WholeGame.West.BizPoint, WholeGame.Main.Gold, WholeGame.Universe.Tickets));
        Assert.Equal("gems 2, hour 1, points 1", string.Join(", ", WholeGame.Universe.ProcessedProducts.OrderBy(entry => entry.Key).Select(entry => $"{entry.Key} {entry.Value}")));
    }

    private static void Buy(string id, ProductType type, Product.TargetWorld world, params Bonus[] bonuses) =>
        PurchaseHandler.PurchasesQueue.Queue(new Product { id = id, productType = type, world = world, bonuses = bonuses });
}
