using Engine;

namespace Game.Tests.Content;

public class ListSceneTests
{
    [Fact]
    public void Skills_can_be_improved_until_they_are_perfect()
    {
        GameParts.Register();
        using GameRun run = new();
        Scene scene = Scenes.Load("skills")!;
        for (int i = 0; i < 10; i++) run.Frame(0.1);
        SceneObject rows = scene.Roots[0].Find("bench/room/frame/view/rows")!;
        Assert.Equal("In the hall, In the yard", Trades());
        Click("more");
        Assert.Equal("In the hall, In the yard, For everyone", Trades());

        // 1500 coins are enough for the four steps of one skill, at 100 to 400, and two of another.
        Assert.Equal("Lv 5 Perfect", Improve(0));
        Assert.Equal("Lv 3 300", Improve(2));
        Assert.DoesNotContain(Log.Lines, line => line.Level == LogLevel.Error);

        string Improve(int place)
        {
            SceneObject skill = rows.Transform.Children[0].Find("rows")!.Children[place].Object;
            for (int i = 0; i < 8; i++)
            {
                if (skill.Find("improve") is { Active: true } button) RawInput.Click(button);
                run.Frame(0.1);
            }
            string[] texts = [.. skill.GetAllInChildren<UiLabel>().Select(label => label.Text)];
            return $"{texts[0]} {texts[^1]}";
        }

        string Trades() => string.Join(", ", rows.Transform.Children.Select(trade => trade.Object.GetInChildren<UiLabel>()!.Text));

        void Click(string id)
        {
            RawInput.Click($"bench/room/{id}");
            run.Frame(0.1);
            run.Frame(0.1);
        }
    }
}
