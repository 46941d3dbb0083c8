using Engine;
using OstrelExtra;
using OstrelExtra.Composition;

namespace Game.Tests.Library;

public class TooltipTests
{
    private const string Screen = """
        <Rect id="area" anchors="0 0 1 1">
          <SimpleTooltip positionRoot="spot" pointer="tail" textContainer="bubble" textSetter="words"/>
          <Rect id="spot">
            <Rect id="bubble" pivot="0.5 0" size="100 80">
              <Rect anchors="0 0 1 1"><UiLabel/><BigTextSetter id="words" format="{0}"/><ContentSizeLimiter maxWidth="300"/></Rect>
            </Rect>
            <Rect id="tail" size="40 40"/>
          </Rect>
        </Rect>
        <Rect id="coin" anchors="1 0.5" position="-40 0">
          <SimpleTooltipCaller fixedText="Wide enough to reach the three hundred units that are allowed"/>
        </Rect>
        <Rect id="gem" anchors="0 0.5" position="400 0"><SimpleTooltipCaller fixedText="A gem"/></Rect>
        """;

    /// <summary>Left and right side of a rectangle in units from the left edge of the screen.</summary>
    private static string Sides(OpenScene scene, string id)
    {
        UiRect rect = scene[id].UiRect!, area = scene["area"].UiRect!;
        float Place(float x) => area.PointFromWorld(rect.PointToWorld(new(x, 0, 0))).X - area.Rect.XMin;
        return $"{Place(rect.Rect.XMin):0} {Place(rect.Rect.XMax):0}";
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.5f)]
    public void The_bubble_stays_on_the_screen_until_the_next_press(float scale)
    {
        using OpenScene scene = new(Screen, scale: scale);
        SimpleTooltip tooltip = SimpleTooltip.Current!;
        Assert.False(scene["spot"].Active);

        scene.Get<SimpleTooltipCaller>("coin").CallFixed();
        scene.Wait(0.2);
        scene.Press("gem");
        scene.Lift();
        scene.Wait(0.05);
        Assert.Equal(("720 1060", "1000 1040"), (Sides(scene, "bubble"), Sides(scene, "tail")));
        Assert.True(tooltip.Showing);
        scene.Press("gem");
        Assert.False(tooltip.Showing);
        Assert.True(scene["spot"].Active);
        scene.Wait(0.3);
        Assert.False(scene["spot"].Active);
    }

    [Fact]
    public void A_tooltip_goes_by_itself_or_with_its_caller()
    {
        using OpenScene scene = new(Screen);
        SimpleTooltip tooltip = SimpleTooltip.Current!;
        SimpleTooltipCaller coin = scene.Get<SimpleTooltipCaller>("coin"), gem = scene.Get<SimpleTooltipCaller>("gem");
        coin.CallFixed();
        gem.CallFixed();
        coin.Hide();
        Assert.Equal("A gem", tooltip.CurrentText);
        scene.Wait(6.9);
        Assert.True(tooltip.Showing);
        scene.Wait(0.2);
        Assert.False(tooltip.Showing);

        gem.CallFixed();
        gem.Hide();
        Assert.Null(tooltip.CurrentText);
        // In another window it would point at something else.
        gem.CallFixed();
        Engine.Screen.Resize(new(1920, 1080));
        Assert.False(tooltip.Showing);
        gem.onlyCallIfEnabled = true;
        gem.Enabled = false;
        gem.CallFixed();
        Assert.False(tooltip.Showing);
    }

    [Fact]
    public void A_panel_of_one_screen_closes_with_a_press_anywhere()
    {
        using OpenScene scene = new("""
            <Rect id="owner" size="99 99"><UiShape/><UiButton click="tip.Show()"/><LocalTooltip id="tip" root="panel"/></Rect>
            <Rect id="panel"/>
            """);
        LocalTooltip tooltip = scene.Get<LocalTooltip>("owner");
        int shown = 0;
        tooltip.onShow.Add(() => shown++);
        Assert.False(scene["panel"].Active);
        scene.Click("owner");
        tooltip.Show();
        scene.Wait(0.3);
        Assert.Equal((1, 1), (shown, scene["panel"].Transform.LocalScale.X));
        scene.Press("owner");
        scene.Wait(0.3);
        Assert.Equal((false, false), (tooltip.IsShowing, scene["panel"].Active));
    }

    [Theory]
    [InlineData("hint", "Fell a tree", true)]
    [InlineData("", null, false)]
    public void A_condition_says_what_is_missing_or_nothing(string text, string? said, bool isShowing)
    {
        using OpenScene scene = new(Screen + """<Rect id="lock"><ConditionCSOView_Tooltip/></Rect>""", $"""
            <ConditionGroupCSO id="stump" {(text.Length > 0 ? $"conditionText='{text}'" : "")}/><ConstantStringCSO id="hint" value="Fell a tree"/>
            """);
        ConditionCSOView_Tooltip view = scene.Get<ConditionCSOView_Tooltip>("lock");
        view.Setup(Assets.Find<ConditionGroupCSO>("stump"));
        view.ShowTooltip();
        Assert.Equal((said, isShowing), (SimpleTooltip.Current!.CurrentText, SimpleTooltip.Current.Showing));
    }
}
