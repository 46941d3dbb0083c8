using Brackwen;
using GameFrameworkV1;
using OstrelExtra;

namespace Game.Tests.Content;

public class ResourceTests
{
    private const string Gears = """
        <CurrencyResourceSelfAmount id="gears" currency="Gear"/>
        <AccumulatedResourceCountCSO id="everWon" resource="gears"/>
        """;

    [Fact]
    public void What_the_player_has_is_there_after_a_restart()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Gears, folder))
        {
            IResource gears = run.Get<CurrencyResourceSelfAmount>();
            List<double> changes = [];
            gears.OnAmountChanged += (_, change) => changes.Add(change);
            gears.AddAmount(10);
            gears.RemoveAmount(4);
            gears.AddAmount(2);
            gears.RemoveAmount(20);
            gears.SetAmount(3);
            gears.SetAmount(3);
            Assert.Equal([10, -4, 2, -8, 3], changes);
            run.Save();
        }
        using (ContentRun run = new(Gears, folder))
            Assert.Equal((3, 15), (run.Get<CurrencyResourceSelfAmount>().Amount.Value, run.Get<AccumulatedResourceCountCSO>().Value));
    }

    [Fact]
    public void What_a_feature_makes_up_never_falls_below_zero()
    {
        using ContentRun run = new("");
        RuntimeResource nails = new(run.Get<Varrow.Idle.Universe>().Context, null);
        List<double> changes = [];
        nails.OnAmountChanged += (_, change) => changes.Add(change);
        nails.AddAmount(10);
        nails.RemoveAmount(12);
        nails.SilentSetAmount(5);
        Assert.Equal([10, -10], changes);
        Assert.Equal(5, nails.Amount.Value);
    }

    [Fact]
    public void Amounts_show_with_their_icon_and_say_whether_there_is_enough()
    {
        using ContentRun run = new("""
            <CurrencyResourceSelfAmount id="gears" currency="Gear" resourceVisualConfig="look"/>
            <ResourceVisualConfigSO id="look"><numberFomatterConfig floor="true"/></ResourceVisualConfigSO>
            """);
        IResource gears = run.Get<CurrencyResourceSelfAmount>();
        gears.AddAmount(30);
        BasicNumber price = new(50);
        using IResourceAmountUI cost = gears.ResourceVisual!.CreateAmountUI_Spendable(price, spriteIcon: false);
        using IResourceAmountUI header = gears.ResourceVisual.CreateAmountUI_Header();
        using IResourceAmountUI stock = gears.ResourceVisual.CreateAmountUI_WithCapacity(gears.Amount, price,
            ComparisonOperator.Less, spriteIcon: true);
        Assert.Equal(("<sprite=0>50", false, "30", "30/50", true),
            (cost.DisplayAmount.Value, cost.IsValidAmount.Value, header.DisplayAmount.Value, stock.DisplayAmount.Value, stock.IsValidAmount.Value));
        List<bool> told = [];
        cost.IsValidAmount.OnValueChanged += () => told.Add(cost.IsValidAmount.Value);
        gears.AddAmount(19.7);
        gears.AddAmount(0.3);
        gears.AddAmount(1500);
        Assert.Equal([true], told);
        Assert.Equal(("1.6k", "1.6k/50", false), (header.DisplayAmount.Value, stock.DisplayAmount.Value, stock.IsValidAmount.Value));
        cost.Dispose();
        gears.SetAmount(0);
        Assert.Single(told);
    }

    [Fact]
    public void Reports_name_the_innermost_reason()
    {
        using ContentRun run = new("");
        Assert.Equal("_context_unset_ _item_unset_", Reason());
        using (new ResourceContextual.AllScope("main_order", null))
        {
            using (new ResourceContextual.AllScope("upgrade_machine", "saw")) Assert.Equal("upgrade_machine saw", Reason());
            Assert.Equal("main_order _item_unset_", Reason());
        }
        Assert.Equal("_context_unset_ _item_unset_", Reason());

        static string Reason() => $"{ResourceContextual.Context} {ResourceContextual.Item}";
    }
}
