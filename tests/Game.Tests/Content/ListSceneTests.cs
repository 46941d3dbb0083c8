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

        SceneObject skill = rows.Transform.Children[0].Find("rows")!.Children[0].Object;
        for (int level = 1; level < 8; level++)
        {
            Assert.Equal($"Lv {Math.Min(level, 5)}", skill.GetInChildren<UiLabel>()!.Text);
            RawInput.Click(skill.Find("improve")!);
            run.Frame(0.1);
        }
        Assert.DoesNotContain(Log.Lines, line => line.Level == LogLevel.Error);

        string Trades() => string.Join(", ", rows.Transform.Children.Select(trade => trade.Object.GetInChildren<UiLabel>()!.Text));

        void Click(string id)
        {
            RawInput.Click($"bench/room/{id}");
            run.Frame(0.1);
            run.Frame(0.1);
        }
    }
}
