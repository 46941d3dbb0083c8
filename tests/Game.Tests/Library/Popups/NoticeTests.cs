using Engine;

namespace Game.Tests.Library;

public class NoticeTests
{
    private const double Step = 0.05;

    private const string Content = """
        <Assets>
          <Scene id="stage">
            <Rect id="screen">
              <UiCanvas/>
              <CommonUI2 simpleNoticeTextViewTemplate="notice"/>
            </Rect>
          </Scene>
          <Rect id="notice">
            <SimpleNoticeTextView id="view" canvasGroup="moving" animationRoot="moving"/>
            <Rect id="moving"><UiGroup/><UiLabel text="{view.Data.Text}"/></Rect>
          </Rect>
        </Assets>
        """;

    private readonly GameRun _run = new();

    public NoticeTests()
    {
        OpenScene.Load(Content, "stage");
        _run.Frame(Step);
    }

    private static CommonUI2 Queue => CommonUI2.Current!;

    private static string? Shown => Queue.CurrentSimpleNoticeText?.GetInChildren<UiLabel>()?.Text;

    private void Frames(int count)
    {
        for (int i = 0; i < count; i++) _run.Frame(Step);
    }

    [Fact]
    public void Notices_wait_for_each_other()
    {
        using GameRun run = _run;
        foreach (string text in (string[])["one", "two", "three"]) Queue.QueueSimpleNoticeText(text);
        Assert.Null(Shown);
        List<string?> seen = [];
        for (int i = 0; i < 80; i++)
        {
            Frames(1);
            seen.Add(Shown);
        }
        // 25 steps of 0.05 s, then a frame without any.
        Assert.Equal([.. Times("one"), null, .. Times("two"), null, .. Times("three"), null, null, null], seen);

        static IEnumerable<string?> Times(string text) => Enumerable.Repeat(text, 25);
    }

    [Fact]
    public void Whatever_happens_to_the_window_while_they_wait_they_stand_in_its_middle()
    {
        using GameRun run = _run;
        Queue.QueueSimpleNoticeText("one");
        Queue.QueueSimpleNoticeText("two");
        Frames(10);
        Screen.Resize(new(1920, 1080));
        Frames(30);
        Assert.Equal("two", Shown);
        Assert.Equal(0, Queue.CurrentSimpleNoticeText!.UiRect!.AnchoredPosition.Length, 0.01);
    }

    [Fact]
    public void A_notice_rises_grows_and_fades()
    {
        using GameRun run = _run;
        Queue.QueueSimpleNoticeText(new SimpleNoticeText { Text = "fast", OverrideDuration = 2, OverrideAnimationSpeed = 2 });
        Frames(1);
        UiGroup moving = Queue.CurrentSimpleNoticeText!.canvasGroup!;
        Assert.Equal((0, 0, 0.35f), (moving.Opacity, moving.Transform.LocalPosition.Y, moving.Transform.LocalScale.X));
        Frames(10);
        Assert.Equal(1, moving.Opacity);
        Assert.Equal(168, moving.Transform.LocalPosition.Y, 0.5f);
        Assert.Equal(0.9f, moving.Transform.LocalScale.X, 0.01f);
        Frames(9);
        Assert.Equal(1 / 3f, moving.Opacity, 0.01f);
        Frames(1);
        Assert.Null(Shown);
    }

    [Fact]
    public void A_notice_that_is_hidden_makes_room_for_the_next()
    {
        using GameRun run = _run;
        Queue.QueueSimpleNoticeText("one");
        Queue.QueueSimpleNoticeText("two");
        Frames(10);
        Queue.CurrentSimpleNoticeText!.Object.Active = false;
        Assert.Null(Shown);
        Frames(1);
        Assert.Equal("two", Shown);
        Queue.Object.Active = false;
        Queue.QueueSimpleNoticeText("three");
        Frames(10);
        Queue.Object.Active = true;
        Frames(1);
        Assert.Equal("three", Shown);
        Assert.Empty(Log.Lines);
    }

    [Fact]
    public void The_drawer_comes_down_once_for_all_that_waits()
    {
        _run.Dispose();
        using OpenScene scene = new("""<Use template="@ui/notices#drawer" id="drawer" messages.displayDuration="1"/>""");
        NotificationDrawer drawer = NotificationDrawer.Current!;
        foreach (string text in (string[])["one", "two"]) drawer.Show(text);
        List<string> seen = [];
        for (int i = 0; i < 16; i++)
        {
            scene.Wait(0.2);
            seen.Add(drawer.UiRect!.AnchoredPosition.Y == 0 ? drawer.text!.Text : "-");
            if (i == 13) drawer.Show("three");
        }
        Assert.Equal("- one one one one one one two two two two two two - three three", string.Join(' ', seen));
    }
}
