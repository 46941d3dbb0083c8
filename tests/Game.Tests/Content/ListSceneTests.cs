using Brackwen;
using Engine;

namespace Game.Tests.Content;

public sealed class ListSceneTests : IDisposable
{
    private readonly string _folder = TestFolder.New();
    private GameRun? _run;

    private static SceneObject Room => Scenes.Active.Roots[0].Find("bench/room")!;

    private static IReadOnlyList<Transform> Rows => Room.Find("frame/view/rows")!.Transform.Children;

    private static string Trades => string.Join(", ", Rows.Select(trade => trade.Object.GetInChildren<UiLabel>()!.Text));

    public void Dispose() => _run?.Dispose();

    [Fact]
    public void Skills_can_be_improved_until_they_are_perfect_and_stay_so()
    {
        Open();
        Assert.Equal("In the hall, In the yard", Trades);
        Click(Room.Find("more")!);
        Assert.Equal("In the hall, In the yard, For everyone", Trades);

        // 1500 coins are enough for the four steps of one skill, at 100 to 400, and two of another.
        foreach (int skill in (int[])[0, 0, 0, 0, 0, 2, 2, 2])
            if (Skill(skill).Find("improve") is { Active: true } button) Click(button);
        Assert.Equal(("Lv 5 Perfect", "Lv 3 300"), (Shown(0), Shown(2)));
        Assert.Empty(Logged.Errors);
        GameplayStatics.GameSceneActivated = true;
        SaveLoadStatics.RequestSave(SaveRequestSource.Manual);
        Open();
        Assert.Equal(("Lv 5 Perfect", "Lv 3 300"), (Shown(0), Shown(2)));
    }

    private void Open()
    {
        _run?.Dispose();
        _run = new(folder: _folder);
        Scenes.Load("skills");
        _run.Play(1);
    }

    private void Click(SceneObject button)
    {
        RawInput.Click(button);
        _run!.Frame(0.1);
        _run.Frame(0.1);
    }

    /// <summary>One of the first trade.</summary>
    private static SceneObject Skill(int place) => Rows[0].Find("rows")!.Children[place].Object;

    private static string Shown(int skill)
    {
        string[] texts = [.. Skill(skill).GetAllInChildren<UiLabel>().Select(label => label.Text)];
        return $"{texts[0]} {texts[^1]}";
    }
}
