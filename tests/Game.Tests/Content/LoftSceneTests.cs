using Engine;

namespace Game.Tests.Content;

public class LoftSceneTests
{
    [Fact]
    public void Boards_dry_in_their_time_and_sales_make_the_loft_larger()
    {
        using GameRun run = new();
        Scene scene = Scenes.Load("drying-loft")!;
        run.Play(1);
        SceneObject loft = scene.Roots[0].Find("bench/room/loft")!;
        Assert.Equal(["The loft is free", "Room for 12 boards"], Texts());
        Click("fill");
        Click("fill");
        Click("sell");
        Assert.Equal(["Load 1 is drying", "Room for 24 boards", "8 seconds left"], Texts());
        run.Frame(4);
        Assert.Equal("4 seconds left", Texts().Last());
        run.Frame(4);
        run.Frame(0.1);
        Assert.Equal(["The loft is free", "Room for 24 boards"], Texts());

        IEnumerable<string> Texts() => loft.GetAllInChildren<UiLabel>().SkipLast(2).Select(label => label.Text);

        void Click(string id)
        {
            RawInput.Click($"bench/room/loft/{id}");
            run.Frame(0.1);
        }
    }
}
