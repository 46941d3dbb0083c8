/*
 * Tests buying and notification badges by changing the variables they depend on and noting what
 * they report.
 */
using OstrelExtra.Composition;

namespace Game.Tests.Content;

public class BuyingTests
{
    [Fact]
    public void Something_is_bought_when_the_player_can_and_stays_bought()
    {
        const string Contents = """
            <VariableDoubleCSO id="logs"/><VariableBoolCSO id="open" startValue="true"/>
            <ConstantCurrencyCostCSO id="price" cost="50"/>
            <BuyableCSO id="saw" conditionCSO="open" costCSO="price" hasCSO="logs" spendActionCSO="pay" buyActionCSO="get"/>
            <ActionCSO id="pay" action="logs.AddCurrentValue(-50)"/>
            <ActionCSO id="get" action="bought.Buy(); sold.AddCurrentValue(1)"/>
            <BoughtCSO id="bought"/>
            <VariableDoubleCSO id="sold"/><RemainingCSO id="left" purchasedCount="sold" totalCountFixed="1"/>
            <SoldOutCSO id="soldOut"><entries><ConditionGroupEntry numberValue="left" numberCompare="LEqual"/></entries></SoldOutCSO>
            <BuyableCSO id="worldless" spendWorldCurrency="true" buyActionCSO="get"/>
            """;
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder))
        {
            BuyableCSO saw = run.Get<BuyableCSO>("saw");
            List<bool> told = [];
            saw.OnValueChanged += () => told.Add(saw.Buyable);
            // With 0 logs against a price of 50, this logs an error and buys nothing.
            saw.Buy();
            run.Get<BuyableCSO>("worldless").Buy();
            Assert.Equal(["Can not buy saw (BuyableCSO)", "Can not buy worldless (BuyableCSO)"], Logged.Errors);
            run.Get<VariableDoubleCSO>("logs").SetCurrentValue(60);
            run.Get<VariableBoolCSO>("open").SetCurrentValue(false);
            run.Get<VariableBoolCSO>("open").SetCurrentValue(true);
            Assert.Equal((false, false, 1), (run.Get<BoughtCSO>().Value, run.Get<SoldOutCSO>().Meets, run.Get<RemainingCSO>().Value));
            saw.Buy();
            // One entry for each change: 60 logs make the saw buyable, closing and reopening the
            // condition gives false and true, and paying leaves 10 logs, too few for another.
            Assert.Equal([true, false, true, false], told);
            run.Save();
        }
        // The purchase is read back from the save: sold is 1, so left is 1 - 1 = 0, and the
        // sold-out condition is met.
        using (ContentRun run = new(Contents, folder))
            Assert.Equal((true, 10, true),
                (run.Get<BoughtCSO>().Value, run.Get<VariableDoubleCSO>("logs").Value, run.Get<SoldOutCSO>().Meets));
    }

    /// <summary>
    /// A change of gift passes through shop to menu, which has no direct link to it. While shop is
    /// batching, adding news reports nothing, though news is already true; the report comes after
    /// batching has ended and CheckNoti was called. One RemoveNoti undoes both AddNoti calls, so
    /// the same badge is held one time at most.
    /// </summary>
    [Fact]
    public void A_badge_lights_up_every_button_on_the_way()
    {
        using ContentRun run = new("""
            <VariableBoolCSO id="gift"/><VariableBoolCSO id="news"/>
            <NotiGroupCSO id="shop" notis="gift"/><NotiGroupCSO id="menu" notis="shop"/>
            """);
        NotiGroupCSO menu = run.Get<NotiGroupCSO>("menu"), shop = run.Get<NotiGroupCSO>("shop");
        VariableBoolCSO gift = run.Get<VariableBoolCSO>("gift"), news = run.Get<VariableBoolCSO>("news");
        List<bool> told = [];
        menu.OnNotiChanged += noti => told.Add(noti.HasNoti);
        gift.SetCurrentValue(true);
        gift.SetCurrentValue(false);
        news.SetCurrentValue(true);
        shop.ToggleBatching(true);
        shop.AddNoti(news);
        shop.AddNoti(news);
        Assert.Equal([true, false], told);
        shop.ToggleBatching(false);
        shop.CheckNoti();
        shop.RemoveNoti(news);
        Assert.Equal([true, false, true, false], told);
    }
}
