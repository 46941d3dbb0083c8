using Engine;
using Game.Tests.Runtime;
using OstrelExtra.Debugging;

namespace Game.Tests.Screens;

[Trait("Time", "long")]
public sealed class DeveloperToolsTests : IDisposable
{
    private readonly PlayerRun _developer = new();

    private static DebugAutoListMono Tools => Scenes.FindComponent<DebugAutoListMono>()!;

    private static IReadOnlyList<DebugGroupView> Groups => [.. Tools.groupSpawner.Views.Cast<DebugGroupView>()];

    public void Dispose() => _developer.Dispose();

    private void Open() => _developer.Start(new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc), "developer");

    [Fact]
    public void Each_tool_works_in_the_running_game()
    {
        Open();
        _developer.Play(5);
        List<string> complaints = [];
        foreach (DebugGroupView group in Groups)
        {
            group.Toggle();
            _developer.Play(0.1);
            foreach (UiButton button in group.itemSpawner.Views.Cast<SceneComponent>().SelectMany(static item => item.Object.GetAllInChildren<UiButton>()))
            {
                // What was pressed before may have taken it away.
                if (button.IsDestroyed) continue;
                string name = $"{group.Label}, {button.Object.GetInChildren<UiLabel>()?.Text}";
                int before = Log.Lines.Count;
                button.Click.Invoke();
                _developer.Play(0.3);
                complaints.AddRange(Log.Lines.Skip(before).Where(static line => line.Level == LogLevel.Error).Select(line => $"{name}: {line.Text}"));
            }
            group.Toggle();
        }
        Assert.Empty(complaints);
    }

    [Fact]
    public void Tools_are_found_by_typing()
    {
        Open();
        Tools.Search("dice add");
        Assert.Equal("Boardgame", Assert.Single(Groups).Label);
        Assert.Equal("Add Dice", Assert.IsType<DebugItemView_Method>(Assert.Single(Groups[0].itemSpawner.Views)).Label);
        Tools.Search("free half");
        Assert.Equal("Season pass", Assert.Single(Groups).Label);
        Tools.Search("");
        Assert.All(Groups, static group => Assert.Empty(group.itemSpawner.Views));
    }
}
