using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class ScrollingTests
{
    [Theory]
    [InlineData(1000, RectPivot.Center, 0.75f)]
    [InlineData(1000, RectPivot.TopMid, 0.5f)]
    [InlineData(1000, RectPivot.BotMid, 1)]
    [InlineData(400, RectPivot.Center, 0)]
    public void An_item_is_brought_to_a_point_of_the_view(float height, RectPivot pivot, float position)
    {
        using GameRun run = new();
        SceneObject canvas = SceneObject.NewRect("canvas"), view = SceneObject.NewRect("view", canvas);
        canvas.Add<UiCanvas>();
        UiRect content = SceneObject.NewRect("content", view).UiRect!, item = SceneObject.NewRect("item", content.Object).UiRect!;
        UiScroll scroll = view.Add<UiScroll>();
        (scroll.Content, scroll.Horizontal) = (content, false);
        (view.UiRect!.SizeDelta, content.SizeDelta, item.AnchoredPosition) = (new(400, 400), new(900, height), new(0, 150));
        run.Frame(0.1);

        Vector2 wanted = UIUtils.CalculateScrollNormalized(scroll, item, pivot, pivot);
        Assert.Equal(position, wanted.Y, 3);
        Assert.Equal(scroll.Position.X, wanted.X);
        scroll.Focus(wanted);
        run.Frame(0.1);
        if (position is 0.75f) Assert.Equal(view.Transform.Position, item.Position);
        Assert.Equal(wanted.Y, UIUtils.CalculateScrollNormalized(scroll, item, pivot, pivot).Y, 3);
    }
}
