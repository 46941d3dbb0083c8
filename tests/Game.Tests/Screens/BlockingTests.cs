using Engine;
using Game.Tests.Library;

namespace Game.Tests.Screens;

public class BlockingTests
{
    [Fact]
    public void Nothing_is_hit_while_someone_or_a_moment_blocks()
    {
        using OpenScene scene = new("""
            <Rect id="button" size="300 100"><UiShape/><UiButton/></Rect>
            <Rect id="work"><BlockUIToggler/></Rect>
            <Use template="@ui/blocking"/>
            """);
        int clicks = 0;
        scene.Get<UiButton>("button").Click.Add(() => clicks++);
        BlockUIStatics.RegisterTemporaryInvisibleBlocker("a", 0.5f);
        BlockUIStatics.RegisterTemporaryInvisibleBlocker("a", 0.2f);
        FrameTime.Scale = 0;
        scene.Wait(0.4);
        Assert.Equal(0, Clicked());
        scene.Wait(0.2);
        Assert.Equal(1, Clicked());

        BlockUIToggler work = scene.Get<BlockUIToggler>("work");
        work.SetBlockUI(true);
        Assert.Equal((1, true, false), (Clicked(), BlockUIStatics.IsBlocking, BlockUIStatics.IsInvisibleBlocking));
        work.Enabled = false;
        Assert.Equal(2, Clicked());

        int Clicked()
        {
            scene.Click("button");
            return clicks;
        }
    }
}
