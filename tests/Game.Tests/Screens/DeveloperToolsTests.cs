using Engine;
using Game.Tests.Factory;
using Game.Tests.Runtime;
using GameFrameworkV1;
using OstrelExtra.Debugging;
using PiggyBank_v3;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Screens;

[Trait("Time", "long")]
public sealed class DeveloperToolsTests : IDisposable
{
    private readonly PlayerRun _developer = new();

    private static DebugAutoListMono Tools => Scenes.FindComponent<DebugAutoListMono>()!;

    private static IReadOnlyList<DebugGroupView> Groups => [.. Tools.groupSpawner.Views.Cast<DebugGroupView>()];

    private static World Main => World.Main!;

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
            foreach (UiButton button in group.itemSpawner.Views.Cast<SceneComponent>()
                .Where(static item => item is not DebugItemView_Method { Data.EndsPlay: true })
                .SelectMany(static item => item.Object.GetAllInChildren<UiButton>()))
            {
                // What was pressed before may have taken it away.
                if (button.IsDestroyed) continue;
                string name = $"{group.Label}, {button.Object.GetInChildren<UiLabel>()?.Text}";
                int before = Log.Lines.Count;
                button.Click.Invoke();
                _developer.Play(0.5);
                _developer.Until(static () => !GameplayStatics.IsInTransition);
                complaints.AddRange(Log.Lines.Skip(before).Where(static line => line.Level == LogLevel.Error && !line.Text.Contains("SERVER_LOG"))
                    .Select(line => $"{name}: {line.Text}"));
            }
            group.Toggle();
        }
        Assert.True(complaints.Count == 0, string.Join("\n", complaints));
    }

    /// <summary>A press leads into a game of other days, with its events and servers.</summary>
    [Fact]
    public void One_is_in_the_midst_of_the_game_at_once()
    {
        Open();
        Press("Day 7", static () => Main.PrestigeIndex == 6);
        Assert.Equal(new(2030, 5, 7), TimeController.Instance.ServerNow.Date);
        Press("Day 21, last hour of the creek", static () => World.Shown is { IsMainWorld: false });
        Assert.InRange(WorldGameEvent.Main!.LiveData.RemainingTime, 3500, 3600);
        Press("Day 21, last day of the season", static () => NewpassMainManager.Instance?.CurrentPass?.Timing.RemainingTime is > 86_000 and < 86_401);
        Press("Day 21, second island", static () => Main.VillageManager!.Islands[1].IsUnlocked);
        Press("Day 21, full pig", static () => Main.Compositions.FindBeside<PiggyBankV3Manager>().First().IsFull);
        Assert.Empty(WholeGame.Errors);
    }

    private void Press(string tool, Func<bool> isReached)
    {
        Tools.Search(tool);
        DebugPage page = Assert.IsType<DebugPage>(Assert.Single(Assert.Single(Groups).itemSpawner.Views));
        page.Object.GetAllInChildren<UiButton>().Find(button => button.Object.GetInChildren<UiLabel>()!.Text == tool)!.Click.Invoke();
        Assert.False(isReached());
        // Servers need real time for their answers.
        _developer.Run.Until(() => !GameplayStatics.IsInTransition && isReached(), 0.01);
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
