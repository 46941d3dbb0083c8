/*
 * Tests containers that are filled from text or by designers: a CSV parser, a two-way lookup, a
 * serializable dictionary and a table of chances. The dictionary test authors a Shelf component in
 * XML, changes the loaded template and clones it, so that loading, editing and copying are checked
 * in one pass.
 */
using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public class ContainerTests
{
    /// <summary>
    /// Commas and line breaks inside quotes belong to the cell, and doubled quotes stand for one.
    /// The slash at the end of the second result shows that a closing line break starts one more,
    /// empty row.
    /// </summary>
    [Theory]
    [InlineData("a,\"b,c\"\nd", "a|b,c/d")]
    [InlineData("\"two\r\nlines\",x\r\n", "two\r\nlines|x/")]
    [InlineData("\"say \"\"hi\"\"\",\"\",C:\\x", "say \"hi\"||C:\\x")]
    [InlineData("", "")]
    public void Tables_keep_what_stands_in_quotes(string text, string expected) =>
        Assert.Equal(expected, string.Join('/', CSVReader.ParseCSV(text).Select(row => string.Join('|', row))));

    [Fact]
    public void Pairs_are_found_from_both_sides()
    {
        TwoWayConnection<string, int> pairs = new();
        pairs.Set("oak", 1);
        pairs.Set("fir", 2);
        pairs.Set(2, "pine");
        // Giving 2 to pine cuts the old pair from both sides, so fir is left without a partner and
        // returns the fallback.
        Assert.Equal((1, "pine", -1), (pairs.Get("oak", 0), pairs.Get(2, ""), pairs.Get("fir", -1)));
    }

    [Fact]
    public void A_dictionary_is_authored_changed_and_copied()
    {
        // The assembly has to be known to the catalog before the XML naming Shelf is loaded.
        TypeCatalog.Add(typeof(Shelf).Assembly);
        using GameRun run = new();
        ContentFolder.Put("test.xml", """
            <Object id="shelf"><Shelf><prices>log 1; plank 3; table 9</prices><partners>oak 1; fir 2</partners></Shelf></Object>
            """);
        SceneObject template = Assets.Load<SceneObject>("test")!;
        SerializableDictionary<string, int> prices = template.Get<Shelf>()!.prices;
        Assert.True(prices.Remove("log"));
        prices["plank"]++;
        prices.Add("chair", 5);
        Shelf copy = template.Clone().Get<Shelf>()!;
        Assert.Equal(prices, copy.prices);
        // The clone carries the changed values, not the authored ones: log is gone, plank went
        // from 3 to 4, and chair makes up the three entries.
        Assert.Equal((4, 9, false, 3), (copy.prices["plank"], copy.prices["table"], copy.prices.ContainsKey("log"), copy.prices.Count));
        Assert.Equal("fir", copy.partners.Get(2, ""));
        Assert.Throws<ArgumentException>(() => prices.Add("table", 1));
    }

    private sealed class Shelf : SceneComponent
    {
        public SerializableDictionary<string, int> prices = new();
        public TwoWayConnection<string, int> partners = new();
    }

    /// <summary>
    /// A covers draws up to 0.2 and B those from there to 0.5; beyond that the fallback is
    /// returned, unless fulfill closes the gap.
    /// </summary>
    [Theory]
    [InlineData(0.2f, false, "A")]
    [InlineData(0.25f, false, "B")]
    [InlineData(0.9f, false, "-")]
    [InlineData(0.9f, true, "B")]
    public void Chances_may_leave_something_open(float drawn, bool fulfill, string expected)
    {
        EnumChanceDistribution<string> chances = new() { fulfill = fulfill, entries = [new("A", 0.2f), new("B", 0.3f)] };
        Assert.Equal(expected, chances.Evaluate(drawn, "-"));
    }
}
