/*
 * Takes the XML examples out of the guide, puts them into the content, and plays the whole game to
 * see that they work there. The content has to be changed and checked before WholeGame starts.
 */
using System.Text.RegularExpressions;
using Brackwen.MachineFeatureV2;
using Engine;
using Game.Tests.Factory;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Content;

/// <summary>The examples of docs/adding.md, word for word, in the game as players have it.</summary>
public class AddingTests
{
    private static readonly string Page = File.ReadAllText(Path.Combine(ContentFolder.Place, "../docs/adding.md"));

    [Fact]
    public void Whoever_follows_the_guide_finds_it_in_the_game()
    {
        // Lets content name LetterPopup, which is declared in this test assembly.
        TypeCatalog.Add(typeof(LetterPopup).Assembly);
        // Finds each fenced block whose first line names a content file. With "content/a.xml,
        // behind <children>" group 1 is a.xml, group 3 is <children> and group 4 the text up to
        // the closing fence. Without a place group 3 is empty, and the text becomes the whole
        // file.
        foreach (Match example in Regex.Matches(Page, @"```xml\n<!-- content/(\S+?)(, behind (<\w+>))? -->\n(.*?)```", RegexOptions.Singleline))
        {
            (string file, string place, string text) = (example.Groups[1].Value, example.Groups[3].Value, example.Groups[4].Value);
            if (place == "") ContentFolder.Put(file, text);
            else WholeGame.Change(file, place, place + text);
        }
        Assert.Empty(ContentCheck.RunAll());

        using WholeGame game = new(earns: true);
        // Logs come by truck, and forklifts take away what is peeled.
        MachineDataCSO machine = WholeGame.Machine("bark-broker");
        machine.UnlockModule.Unlock();
        game.Until(() => machine.ProductionModule.PushedCount.Value >= 20);

        World yard = WholeGame.Main;
        Assert.Equal("Moon works", yard.PrestigeContainer.Prestiges[^1].PrestigeVisualConfig!.Title);

        VariableBoolCSO read = Assets.Load<VariableBoolCSO>("game/yard/letter#read")!;
        RawInput.Click("letter-button");
        game.Until(static () => PopupController.Top is LetterPopup);
        game.Until(() => read.Value);
        Assert.Empty(WholeGame.Errors);
    }
}

/// <summary>As the guide has it.</summary>
public sealed class LetterPopup : Popup
{
    public VariableBoolCSO read = null!;

    protected override void OnShown()
    {
        base.OnShown();
        read.SetCurrentValue(true);
    }
}
