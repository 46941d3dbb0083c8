using Engine;
using Varrow;

namespace Game.Tests.Library;

/// <summary>What content files bind and translate, shown by scenes that run.</summary>
public sealed class BindingTests : IDisposable
{
    private readonly GameRun _run = new();

    static BindingTests()
    {
        TypeCatalog.Add(typeof(BindingTests).Assembly);
    }

    public void Dispose() => _run.Dispose();

    public sealed class Purse
    {
        public double Gold;
        public string? Owner;
    }

    public sealed class PurseView : LifeCycleView<Purse>
    {
        public double Amount => Data!.Gold;

        public string Title => T._("Purse/Title");
    }

    /// <summary>A scene with a purse and a label; the label's attributes are given.</summary>
    private PurseView Open(string label)
    {
        ContentFolder.Put("texts/english.xml",
            "<LocaleResource language='English' name='English'>Purse/Of = Purse of {0}\nPurse/Title = Purse</LocaleResource>");
        ContentFolder.Put("texts/german.xml", "<LocaleResource language='German' name='Deutsch'>Purse/Title = Beutel</LocaleResource>");
        ContentFolder.Put("purse-scene.xml", $"""
            <Scene>
              <Rect id="screen"><UiCanvas/>
                <Rect id="purse"><PurseView/></Rect>
                <Rect id="amount"><UiLabel {label}/></Rect>
              </Rect>
            </Scene>
            """);
        Assert.Empty(ContentCheck.Run("purse-scene"));
        Scenes.Load("purse-scene");
        _run.Frame(0.1);
        return Scenes.FindComponent<PurseView>()!;
    }

    private static string Label => Scenes.FindComponent<UiLabel>()!.Text;

    [Fact]
    public void Texts_that_a_view_looks_up_speak_a_new_language_at_once()
    {
        Open("text='{purse.Title}'");
        Assert.Equal("Purse", Label);
        Localizer.Instance.Language = LanguageCode.German;
        Assert.Equal("Beutel", Label);
    }

    [Fact]
    public void A_label_follows_the_changes_that_concern_it()
    {
        PurseView view = Open("text='{purse.Amount, as=Money, on=money}'");
        Assert.Equal("", Label);
        Purse purse = new() { Gold = 1500 };
        view.Setup(purse);
        Assert.Equal("1.5k", Label);
        purse.Gold = 1e93;
        view.TriggerChanged("static");
        Assert.Equal("1.5k", Label);
        view.TriggerChanged("money");
        Assert.Equal("1bb", Label);

        view.Object.Active = false;
        Scenes.FindComponent<UiLabel>()!.Object.Active = false;
        purse.Gold = 7;
        view.TriggerChangedAll();
        Scenes.FindComponents<UiCanvas>()[0].Object.Find("amount")!.Active = true;
        Assert.Equal("7", Label);
        Assert.Empty(Logged.Errors);
    }

    [Theory]
    [InlineData("text='{purse.Data.Gold}'", "1234.4")]
    [InlineData("text='{purse.Data.Gold, as=Int}'", "1234")]
    [InlineData("text=\"{purse.Data.Gold, format='{0:0} gold'}\"", "1234 gold")]
    [InlineData("text=\"{purse.Data.Gold, as=Money, format='+{0}'}\"", "+1.2k")]
    [InlineData("text=\"{purse.Data.Owner, as=UpperCaseString, format='by {0}'}\"", "by ANN")]
    [InlineData("text=\"{purse.Data.Gold, as=Money, format='~Purse/Of'}\"", "Purse of 1.2k")]
    [InlineData("text=\"{purse.Data.Owner, format='~Purse/Of'}\"", "Purse of Ann")]
    [InlineData("/><Formatter Template='~Purse/Of' Param1='{purse.Data.Owner}' target='amount.text'", "Purse of Ann")]
    [InlineData("size='{purse.Data.Gold}' text='{screen.Name}'", "screen")]
    public void Values_are_written_in_the_way_that_is_asked_for(string label, string shown)
    {
        Open(label).Setup(new() { Gold = 1234.4, Owner = "Ann" });
        Assert.Equal(shown, Label);
        Assert.Empty(Logged.Errors);
    }

    [Fact]
    public void The_scene_of_languages_follows_its_slider_and_the_language()
    {
        Scenes.Load("languages");
        _run.Frame(0.1);
        Assert.Equal(["Not enough 1.5k", "1500", "English", "Deutsch", "English", "Yes"], Labels());
        Scenes.FindComponent<UiSlider>()!.Value = 12345;
        Scenes.FindComponents<LanguageButton>()[1].Activate();
        Assert.Equal(["Nicht genug 12,3k", "12345", "English", "Deutsch", "German", "Ja"], Labels());
        Assert.Empty(Logged.Errors);

        // Without the names of the other two languages.
        static IEnumerable<string> Labels() =>
            Scenes.FindComponents<UiLabel>().Select(static label => label.Text).TakeLast(8).Where(static (_, place) => place is not (4 or 5));
    }
}
