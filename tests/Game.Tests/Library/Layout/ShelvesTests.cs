using Engine;
using Varrow;

namespace Game.Tests.Library;

public sealed class ShelvesTests : IDisposable
{
    private readonly GameRun _run = new();
    private readonly SceneObject _screen;

    public ShelvesTests()
    {
        _screen = Scenes.Load("shelves")!.Roots[0];
        _run.Frame(0.1);
    }

    public void Dispose() => _run.Dispose();

    [Fact]
    public void A_list_finds_its_entries_by_name()
    {
        ScrollRectLocator finder = _screen.GetInChildren<ScrollRectLocator>()!;
        UiScroll scroll = finder.Get<UiScroll>()!;
        int found = 0;
        scroll.Content!.Children[1].Object.Get<ScrollRectAnchor>()!.onLocated = new();
        scroll.Content!.Children[1].Object.Get<ScrollRectAnchor>()!.onLocated!.Add(() => found++);
        finder.Locate("fine");
        _run.Play(0.4);
        Assert.Equal((1, 640f), (found, MathF.Round(scroll.Content.AnchoredPosition.Y)));
        // The last one comes only as high as the list goes.
        finder.Locate("tools");
        _run.Play(0.4);
        Assert.Equal(0, scroll.Position.Y, 0.001f);
        finder.Locate("attic");
        Assert.Contains("Anchor attic not found", Log.Lines[^1].Text);
    }

    [Fact]
    public void What_the_device_covers_stays_free()
    {
        Padinator pads = _screen.GetInChildren<Padinator>()!;
        Vector2 min = pads.UiRect!.OffsetMin, max = pads.UiRect.OffsetMax;
        Screen.SafeArea = new(0, 80, 1080, 1740);
        pads.Apply();
        pads.Apply();
        float unit = (max - min + pads.UiRect.ParentRect!.Size).Y / 1920;
        Assert.Equal(80 * unit, pads.UiRect.OffsetMin.Y - min.Y, 0.01f);
        Assert.Equal(-100 * unit, pads.UiRect.OffsetMax.Y - max.Y, 0.01f);
        // A notch alone does not count.
        Screen.SafeArea = new(0, 0, 1080, 1740);
        pads.Apply();
        Assert.Equal((min, max), (pads.UiRect.OffsetMin, pads.UiRect.OffsetMax));
        // One pad is for devices of this shape.
        Screen.SafeArea = new(0, 0, 1440, 1920);
        Screen.Resize(new(1440, 1920));
        Assert.Equal(max - new Vector2(0, 40), pads.UiRect.OffsetMax);
    }

    [Fact]
    public void A_sprite_fits_into_its_box()
    {
        AdvancedPreserveAspectSprite box = _screen.GetInChildren<AdvancedPreserveAspectSprite>()!;
        Sprite log = box.Get<UiImage>()!.Sprite!;
        (box.maxWidth, box.maxHeight) = (log.Size.X / 4, log.Size.Y);
        box.SetSprite(log);
        Assert.Equal(log.Size / 4, box.UiRect!.Size);
        box.maxWidth = 10000;
        box.SetSprite(log);
        Assert.Equal(log.Size, box.UiRect.Size);
    }
}
