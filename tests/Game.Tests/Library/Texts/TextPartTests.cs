using Engine;
using KZRA.Core;
using OstrelExtra;
using Varrow;

namespace Game.Tests.Library;

/// <summary>What writes texts by itself.</summary>
public class TextPartTests
{
    [Theory]
    [InlineData("[0] coins", "", "5", "5 coins")]
    [InlineData("{0} coins", "no", null, "no coins")]
    [InlineData("Some coins", "", null, "Some coins")]
    public void Values_stand_in_the_words_of_a_format(string format, string otherwise, string? value, string text)
    {
        using OpenScene scene = new($"""
            <Rect id="label"><UiLabel/><BigTextSetter replaceBracket="true" defaultStr="{otherwise}" format="{format}"/></Rect>
            <Object id="sign"><WorldLabel/><BigTextSetter replaceBracket="true" defaultStr="{otherwise}" format="{format}"/></Object>
            """);
        foreach (string id in (string[])["label", "sign"])
        {
            BigTextSetter setter = scene.Get<BigTextSetter>(id);
            if (value == null) setter.Set();
            else setter.Data = value;
        }
        Assert.Equal((text, text), (scene.Get<UiLabel>("label").Text, scene.Get<WorldLabel>("sign").Text));
    }

    [Fact]
    public void Timers_count_to_the_next_hour_to_midnight_or_from_a_time_that_has_passed()
    {
        using OpenScene scene = new(Row("hour", "NextHour") + Row("day", "Tomorrow") + Row("sale", "Manual"));
        WallClock.UtcNow = new DateTime(2031, 5, 3, 22, 59, 30, 500, DateTimeKind.Local);
        scene.Get<DisplayTimer>("sale").SetTargetTime(new(2031, 5, 3, 22, 59, 20));
        scene.Wait(1);
        Assert.Equal("00:00:28 01:00:28 00:00:11", Shown());
        scene.Get<DisplayTimer>("day").Enabled = false;
        scene.Wait(29);
        Assert.Equal("00:59:59 01:00:28 00:00:40", Shown());

        string Shown() => string.Join(' ', new[] { "hour", "day", "sale" }.Select(id => scene.Get<UiLabel>(id).Text));

        static string Row(string id, string type) => $$"""
            <Rect id="{{id}}"><UiLabel/>
              <TextSetter id="{{id}}-text" replaceTemplate="{0}"/><DisplayTimer type="{{type}}" textSetter="{{id}}-text"/>
            </Rect>
            """;
    }

    [Fact]
    public void Frames_are_counted_over_the_last_measurements()
    {
        using OpenScene scene = new("""<Rect id="label"><UiLabel/><FPS runningAverage="2"/></Rect>""");
        scene.Wait(2);
        Assert.Equal("60.0", scene.Get<UiLabel>("label").Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Written_pieces_speak_the_players_language_even_if_it_changed_while_they_were_hidden(bool isHidden)
    {
        string[] ids = ["old", "new", "setter"];
        using OpenScene scene = new("""
            <Rect id="page">
            <Rect id="old"><UiLabel/><TextBuilder_V1><staticPieces><PieceValueStatic value="~General/Yes"/></staticPieces><config autoSetText="true"/></TextBuilder_V1></Rect>
            <Rect id="new"><UiLabel/><TextBuilder_V2><parts><PartConfig text="~General/Yes"/></parts></TextBuilder_V2></Rect>
            <Rect id="setter"><UiLabel/><TextSetter replaceTemplate="~General/Yes"/></Rect>
            </Rect>
            """);
        scene.Get<TextBuilder_V1>("old").InvokeTextChanged();
        scene.Get<TextBuilder_V2>("new").Rebuild();
        scene.Get<TextSetter>("setter").Set();
        scene["page"].Active = !isHidden;
        Localizer.Instance.Language = LanguageCode.German;
        scene["page"].Active = true;
        Assert.Equal(["Ja", "Ja", "Ja"], Shown());

        // Lists and popups come and go all the time: what is right already stays.
        foreach (string id in ids) scene.Get<UiLabel>(id).Text = "Nein";
        scene["page"].Active = false;
        scene["page"].Active = true;
        Assert.Equal(["Nein", "Nein", "Nein"], Shown());

        IEnumerable<string> Shown() => ids.Select(id => scene.Get<UiLabel>(id).Text);
    }
}
