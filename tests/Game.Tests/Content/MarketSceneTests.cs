using Brackwen;
using Engine;
using OstrelExtra;

namespace Game.Tests.Content;

public sealed class MarketSceneTests : IDisposable
{
    private readonly string _folder = TestFolder.New();
    private GameRun? _run;

    private static SceneObject Stall => Scenes.Active.Roots[0].Find("bench/room/stall")!;

    private static SceneObject Band => KZRA.Core.TransformExtensions.FindDeep(Stall.Transform, "hire")!.Object;

    /// <summary>What is written below the customers.</summary>
    private static string News =>
        string.Join(" / ", Stall.GetAllInChildren<UiLabel>().Select(label => label.Text).SkipWhile(text => !text.StartsWith("Best")));

    /// <summary>Each customer waits, was served, or is gone.</summary>
    private static string Customers => string.Join(' ', Stall.Find("rows")!.Transform.Children
        .Select(row => row.Object.Find("sell")!.Get<ScaleButton>()!.Interactable ? "waits"
            : row.Object.GetAllInChildren<UiLabel>().Count > 2 ? "served" : "gone"));

    public void Dispose() => _run?.Dispose();

    private void Play(double seconds) => _run!.Play(seconds);

    [Fact]
    public void The_first_customer_takes_it_all_and_the_town_remembers_good_days()
    {
        Open();
        Assert.Equal("gone gone gone", Customers);
        Play(2);
        Assert.Equal(("waits waits waits", "Best day: 0 of 24 boards / Earned at all markets: 0 / Nobody here knows you yet"),
            (Customers, News));
        Serve(0);
        Serve(2);
        Assert.Equal(("served gone gone", "Best day: 12 of 24 boards / Earned at all markets: 36 / Nobody here knows you yet"),
            (Customers, News));
        Play(15);
        Serve(2);
        Assert.Equal(("gone gone served", "Best day: 24 of 24 boards / Earned at all markets: 96 / A band for 100"), (Customers, News));
        Click(Band);
        Play(15);
        Serve(1);
        Click(Band);
        Assert.EndsWith("Earned at all markets: 144 / A band for 100 / The band plays for you", News);
        GameplayStatics.GameSceneActivated = true;
        SaveLoadStatics.RequestSave(SaveRequestSource.Manual);

        Open();
        Play(2);
        Assert.Equal("Best day: 24 of 24 boards / Earned at all markets: 144 / A band for 100 / The band plays for you", News);
        Assert.Empty(Logged.Errors);
    }

    private void Open()
    {
        _run?.Dispose();
        _run = new(folder: _folder);
        Scenes.Load("market");
        Play(0.5);
    }

    private void Serve(int customer) => Click(Stall.Find("rows")!.Transform.Children[customer].Object.Find("sell")!);

    private void Click(SceneObject button)
    {
        RawInput.Click(button);
        Play(0.2);
    }
}
