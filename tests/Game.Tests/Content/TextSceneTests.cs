using Engine;

namespace Game.Tests.Content;

public class TextSceneTests
{
    [Fact]
    public void Texts_and_buttons_follow_the_clicks()
    {
        using GameRun run = new();
        Scene scene = Scenes.Load("texts")!;
        run.Frame(0.1);
        Assert.Equal("0 / Nothing felled yet / Goal: 0 of 3 loads / Fell / Sold out", Shown());
        Click("fell");
        Assert.Equal("12 / 12 logs felled / Goal: 0 of 3 loads / Fell / Sell", Shown());
        Click("sell");
        Assert.Equal("0 / 12 logs felled, <color=#2F9B3EFF>sold for 340</color> / Goal: 1 of 3 loads / Fell / Sold out", Shown());

        void Click(string id)
        {
            RawInput.Click(id);
            run.Frame(0.1);
            run.Frame(0.1);
        }

        string Shown() => string.Join(" / ", scene.Roots[0].Find("card")!.GetAllInChildren<UiLabel>().Select(label => label.Text));
    }
}
