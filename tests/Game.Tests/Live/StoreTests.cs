using Brackwen;
using Engine;
using Services;
using Varrow;

namespace Game.Tests.Live;

public sealed class StoreTests : IDisposable
{
    private const string Content = """
        <Assets>
          <Store id="Store"/>
          <Inventory id="Inventory">
            <categories>
              <Category name="Diamonds"><products>
                <Product id="gems" price="4.99"><bonuses><Bonus type="Gem" amount="80"/></bonuses></Product>
                <Product id="no-ads" price="9.99" productType="NonConsumable"/>
              </products></Category>
              <Category name="Old" ignoreOnBuild="true"><products><Product id="gone"/></products></Category>
            </categories>
          </Inventory>
        </Assets>
        """;

    private readonly string _folder = TestFolder.New();
    private readonly List<string> _granted = [];
    private readonly Moods _moods = [];
    private GameRun? _run;

    public void Dispose() => _run?.Dispose();

    /// <param name="canSave">Else the program ends before it gets to it.</param>
    private Store Start(bool canSave)
    {
        _run?.Dispose();
        _run = new(folder: Path.Combine(_folder, "game"));
        ContentFolder.Put("store.xml", Content);
        Store.Platform = new LocalStore(_folder, _moods);
        Store store = Store.Instance;
        store.Initialize();
        _run.Frame(0.1);
        Assert.Equal(Store.State.Initialized, store.CurrentState);
        if (canSave) SaveLoadStatics.OnSaveRequested += static _ => Save();
        PurchaseHandler.PurchasesQueue.Handler = product => _granted.Add(product.id);
        _run.Play(0.5);
        return store;
    }

    private static void Save()
    {
        SaveLoadStatics.TriggerSaveStart(new(), isAsync: false);
        BinaryDataStorageShared.SaveAll().GetAwaiter().GetResult();
        SaveLoadStatics.TriggerSaveFinished();
    }

    private void Buy(Store store, string product, int answer = 0)
    {
        store.Purchase(product);
        // Nothing else is sold meanwhile.
        store.Purchase(product);
        Assert.Single(Device.Dialogs).Answer(answer);
        _run!.Play(0.5);
    }

    [Fact]
    public void A_purchase_that_could_not_be_saved_comes_again_and_one_that_was_does_not()
    {
        Store store = Start(canSave: false);
        Buy(store, "gems");
        Assert.Equal(["gems"], _granted);
        // Nothing else is sold until it is saved.
        store.Purchase("no-ads");
        Assert.Empty(Device.Dialogs);
        Start(canSave: true);
        Assert.Equal(["gems", "gems"], _granted);
        Assert.Equal((1, 4.99f), (Store.GetBoughtCount("gems"), Store.PaymentSum));
        Start(canSave: true);
        Assert.Equal(2, _granted.Count);
        Assert.True(Store.HasBought("gems"));
        // What counted for a time only can be bought again. It was paid all the same.
        Store.ResetPurchase("gems");
        // The server goes on telling of it.
        Store.Instance.UpdateServerPurchases([new(new() { ["id"] = "gems", ["state"] = "purchased" })]);
        Assert.Equal((false, 4.99f), (Store.HasBought("gems"), Store.PaymentSum));
    }

    [Fact]
    public void Nothing_is_bought_that_the_player_or_the_store_refuses()
    {
        Store store = Start(canSave: true);
        Buy(store, "no-ads", answer: 1);
        Assert.Empty(Device.Dialogs);
        // The player is told what the store refuses.
        _moods["store"] = Mood.Broken;
        foreach (string product in (string[])["gone", "no-ads"])
        {
            store.Purchase(product);
            Assert.Single(Device.Dialogs).Answer(0);
        }
        _moods.Clear();
        Assert.Empty(_granted);
        Assert.False(Store.HasBought("no-ads"));
        Buy(store, "no-ads");
        Assert.Equal(["no-ads"], _granted);
    }

    [Fact]
    public void What_is_owned_for_good_is_shown_so_and_not_sold_again()
    {
        Store store = Start(canSave: true);
        ProductView view = new SceneObject("offer").Add<ProductView>();
        view.productId = "no-ads";
        bool isShown = false;
        view.DataChanged += (_, _, product) => isShown = ((Inventory.Product)product!).Purchased;
        Buy(store, "no-ads");
        view.DoPurchase();
        Assert.Empty(Device.Dialogs);
        Assert.True(isShown);
    }

    [Fact]
    public void The_account_s_purchases_count_and_what_was_given_back_does_not()
    {
        Store store = Start(canSave: true);
        Buy(store, "gems");
        store.UpdateServerPurchases([new(new() { ["id"] = "no-ads" }), new(new() { ["id"] = "gems", ["state"] = "refund" })]);
        Assert.Equal((true, false), (Store.HasBought("no-ads"), Store.HasBought("gems")));
    }
}
