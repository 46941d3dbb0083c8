using Brackwen;
using GameFrameworkV1;
using OstrelExtra.Composition;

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
        string folder = Directory.CreateTempSubdirectory("gears-").FullName;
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
        Directory.Delete(folder, recursive: true);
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
