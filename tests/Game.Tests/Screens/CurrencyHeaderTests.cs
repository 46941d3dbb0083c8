using Game.Tests.Library;
using GameFrameworkV1;
using Varrow.Idle;

namespace Game.Tests.Screens;

public sealed class CurrencyHeaderTests : IDisposable
{
    private const string Factory = "@scenes/parts/factory/contents";

    private readonly OpenScene _scene = new($"""
        <WorldBench contents="{Factory}#factory-contents" services="@game/services" world="{Factory}#factory" gold="300" diamonds="4"/>
        <Use template="@ui/main#currency-header" gold-amount.countSeconds="0"/>
        <Rect id="needer"><CurrencyHeaderNeeder activateOnEnable="true" needs="Gold; Diamond; BizPoint; Reputation"/></Rect>
        <Rect id="shop" active="false"><PursesLight/></Rect>
        <Use template="@ui/rewards#rewards"/>
        """);

    public CurrencyHeaderTests() => _scene.Wait(0.5);

    private string Shown =>
        string.Join(' ', ((string[])["gold", "diamonds", "points", "reputation", "Gear"]).Where(id => _scene[id].ActiveInScene));

    public void Dispose() => _scene.Dispose();

    [Fact]
    public void The_most_important_currencies_show_for_as_long_as_someone_needs_them()
    {
        Assert.Equal("gold diamonds points reputation", Shown);
        MainCurrencyHeaderGroup.RegisterNeeder(CurrencyType_2025.Gear, this);
        World.Shown!.ContentReferencing.GetCurrency(CurrencyType_2025.Gear)!.AddAmount(1);
        MainCurrencyHeaderGroup.RegisterNeeder(CurrencyType_2025.Gold, this);
        Assert.Equal("gold diamonds points reputation", Shown);
        MainCurrencyHeaderGroup.RegisterHideNeeder(CurrencyType_2025.Diamond, this);
        Assert.Equal("gold points reputation Gear", Shown);

        _scene.Get<CurrencyHeaderNeeder>("needer").Activate(false);
        Assert.Equal("gold Gear", Shown);
        MainCurrencyHeaderGroup.RegisterHideAllNeeder(this);
        Assert.Equal("", Shown);
    }

    [Fact]
    public void Purses_stand_before_popups_while_the_player_pays_or_is_paid()
    {
        Assert.Equal("", Lit);
        _scene["shop"].Active = true;
        _scene.Wait(0.1);
        Assert.Equal("gold diamonds points", Lit);
        _scene["shop"].Active = false;
        CommonUI.Current!.SpawnFlyingGem(3, Engine.Vector3.Zero);
        _scene.Wait(1);
        Assert.Equal("diamonds", Lit);
        _scene.Wait(2);
        Assert.Equal("", Lit);

        // Beside a popup's title they get smaller; where it leaves too little room they stay behind it.
        _scene["shop"].Active = true;
        Engine.Screen.Resize(new(800, 600));
        _scene.Wait(0.1);
        Assert.Equal("gold diamonds points", Lit);
        Engine.UiRect last = _scene["points"].UiRect!;
        Assert.InRange(last.PointToScreen(last.Rect.Max).X, 0, 400 - 280 * Engine.Screen.Scale);
        Engine.Screen.Resize(new(768, 1024));
        _scene.Wait(0.1);
        Assert.Equal("", Lit);
    }

    private string Lit =>
        string.Join(' ', ((string[])["gold", "diamonds", "points"]).Where(id => _scene.Get<Engine.UiCanvas>(id).Order > 100));

    [Fact]
    public void An_amount_changes_once_in_a_frame_or_counts_up()
    {
        World world = World.Shown!;
        CurrentWorldCurrencyView gold = _scene.Get<CurrentWorldCurrencyView>("gold"),
            diamonds = _scene.Get<CurrentWorldCurrencyView>("diamonds");
        int changes = 0;
        gold.DataChanged += (_, _, _) => changes++;
        for (int i = 0; i < 3; i++) world.AddGold(400);
        world.AddDiamond(96);
        Assert.Equal((0, 300), (changes, gold.DisplayAmount));
        _scene.Wait(0.25);
        Assert.Equal((1, 1500), (changes, gold.DisplayAmount));
        Assert.InRange(diamonds.DisplayAmount, 40, 65);
        _scene.Wait(0.3);
        Assert.Equal(100, diamonds.DisplayAmount);

        GameplayVariables.Instance.SetActiveWorld(new World());
        Assert.Equal((0, ""), (gold.DisplayAmount, Shown));
    }
}
