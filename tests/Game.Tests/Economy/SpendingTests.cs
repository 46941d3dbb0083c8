using Engine;
using Game.Tests.Library;
using OstrelExtra;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Economy;

public sealed class SpendingTests : IDisposable
{
    private const string Factory = "@scenes/parts/factory/contents";

    private readonly OpenScene _scene = new($"""
        <WorldBench id="mill" contents="{Factory}#factory-contents" services="@game/services" world="{Factory}#factory" gold="200" diamonds="4"
          ready="sold.active = true"/>
        <Rect id="sold" anchors="0 0 1 1" active="false">
          <Use template="@ui/upgrades#upgrade-button" id="saw" sold.data="{Factory}#saw"/>
          <Use template="@ui/upgrades#upgrade-card" id="card" position="0 500" buy.sold.data="{Factory}#saw"/>
          <Rect id="gift" position="0 -300" size="200 100">
            <UiShape/><UiButton click="gift-price.TrySpend"/><CurrencySpending id="gift-price" analyticsContext="shop" analyticsItem="gift"/>
            <SimpleSpendingMono currency="Diamond" amount="3" currencySpending="gift-price" onSpendSuccess="news.text = 'sold'"
              onSpendFail="news.text = 'too dear'"/>
          </Rect>
          <Rect id="news"><UiLabel/></Rect>
        </Rect>
        <Use template="@ui/tooltip"/>
        """);

    public SpendingTests() => _scene.Wait(0.5);

    private static World World => World.Shown!;

    private UiLabel Price => _scene.Get<UiLabel>("label");

    private Color Face => _scene.Get<UiShape>("saw").Face.Upper;

    private string News => _scene.Get<UiLabel>("news").Text;

    public void Dispose() => _scene.Dispose();

    [Fact]
    public void A_level_is_bought_for_its_price_and_many_while_the_button_is_held()
    {
        Upgradable saw = _scene.Get<CommonUpgraderView>("saw").Data!;
        Color affordable = Face;
        Assert.Equal(("48", 1), (Price.Text, saw.CurrentLevel));
        _scene.Click("saw");
        Assert.Equal(("58", 2, 152), (Price.Text, saw.CurrentLevel, World.Gold));

        _scene.Press("saw");
        _scene.Wait(1);
        _scene.Lift();
        Assert.Equal(("83", 4), (Price.Text, saw.CurrentLevel));
        Assert.Equal(25.28, World.Gold, 0.001);
        Assert.NotEqual(affordable, Face);
        _scene.Click("saw");
        Assert.Equal("Not enough coins", SimpleTooltip.Current!.CurrentText);

        World.AddGold(10_000);
        Assert.Equal(affordable, Face);
        _scene.Press("saw");
        _scene.Wait(3);
        int level = saw.CurrentLevel;
        Assert.InRange(level - 4, 8, 30);
        _scene.Lift();
        Assert.Equal(level, saw.CurrentLevel);

        // Nobody loses a fortune by holding it too long.
        World.AddGold(1e6);
        _scene.Press("saw");
        _scene.Wait(12);
        Assert.InRange(saw.Price / World.Gold, 0.1, 0.15);
        _scene.Lift();
    }

    [Fact]
    public void A_level_is_paid_for_though_somebody_who_hears_of_it_fails()
    {
        CommonUpgraderView view = _scene.Get<CommonUpgraderView>("saw");
        view.Data!.OnUpgraded += static _ => throw new InvalidOperationException();
        Assert.Throws<InvalidOperationException>(view.Upgrade);
        Assert.Equal(152, World.Gold);
    }

    [Fact]
    public void A_price_is_paid_once_or_not_at_all()
    {
        _scene.Click("gift");
        Assert.Equal(("sold", 1), (News, World.Diamond));
        _scene.Click("gift");
        Assert.Equal(("too dear", 1), (News, World.Diamond));

        _scene.Get<SimpleSpendingMono>("gift").ResetWithAmount(1);
        _scene.Click("gift");
        Assert.Equal(("sold", 0), (News, World.Diamond));
    }

    [Fact]
    public void A_new_generation_lets_the_card_duck_and_spring_back()
    {
        Upgradable saw = _scene.Get<CommonUpgraderView>("saw").Data!;
        UiShape flash = _scene.Get<UiShape>("flash");
        saw.SetLevel(9);
        Assert.False(flash.Enabled);
        saw.Upgrade();
        _scene.Wait(0.65);
        Assert.Equal(0.9, _scene["card"].Transform.LocalScale.X, 0.01);
        Assert.InRange(flash.Color.A, 0.8, 1);
        _scene.Wait(1.8);
        Assert.Equal((1, false), (_scene["card"].Transform.LocalScale.X, flash.Enabled));
    }
}
