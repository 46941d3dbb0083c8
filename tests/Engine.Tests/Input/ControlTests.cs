using Drawing;

namespace Engine.Tests;

public class ControlTests
{
    private static readonly Vector2 Middle = new(540, 960);

    private static void Press(GameRun run, Vector2 at)
    {
        RawInput.Press(0, at);
        run.Frame(0.1);
    }

    [Fact]
    public void A_button_sinks_while_it_would_click_and_only_then()
    {
        using GameRun run = new();
        int clicks = 0;
        UiRect group = Plan.Screen().Add("group").With<UiGroup>();
        UiRect rect = group.Add("ok").With<UiShape>().With<UiButton>(b => b.Click.Add(() => clicks++));
        UiButton button = rect.Object.Get<UiButton>()!;
        UiShape shape = rect.Object.Get<UiShape>()!;
        List<ControlState> states = [];
        button.StateChanged += states.Add;

        Press(run, Middle);
        Assert.Equal(6, shape.Sink);
        RawInput.Move(0, Middle + new Vector2(20, 0));
        run.Frame(0.1);
        Assert.Equal(0, shape.Sink);
        RawInput.Lift(0);
        group.Object.Get<UiGroup>()!.Interactable = false;
        RawInput.Click("ok");
        run.Frame(0.1);
        Assert.Equal(0, clicks);
        group.Object.Get<UiGroup>()!.Interactable = true;
        Press(run, Middle);
        rect.Object.Active = false;
        rect.Object.Active = true;
        Assert.Equal("Pressed Hovered Disabled Pressed Normal", string.Join(' ', states));
        Assert.Equal(0, shape.Sink);
    }

    [Fact]
    public void A_toggle_switches_and_can_do_so_silently()
    {
        using GameRun run = new();
        List<bool> told = [];
        UiRect rect = Plan.Screen().Add("sound").With<UiImage>();
        UiRect mark = rect.Add("mark");
        rect.With<UiToggle>(t => t.Changed.Add(told.Add));
        UiToggle toggle = rect.Object.Get<UiToggle>()!;
        toggle.Mark = mark.Object;
        RawInput.Click("sound");
        run.Frame(0.1);
        Assert.True(toggle.IsChecked && mark.Object.Active);
        toggle.SetQuietly(false);
        Assert.False(toggle.IsChecked || mark.Object.Active);
        Assert.Equal([true], told);
    }

    [Theory]
    [InlineData(Align.Left, 0, 25)]
    [InlineData(Align.Right, 0, 75)]
    [InlineData(Align.Bottom, 50, 50)]
    public void A_slider_follows_the_finger(Align from, float start, float expected)
    {
        using GameRun run = new();
        List<float> told = [];
        UiRect rect = Plan.Screen().Add("volume", 400, 400).With<UiImage>();
        UiRect handle = rect.Add("handle", 40, 40), fill = rect.Add("fill");
        UiSlider slider = rect.Object.Add<UiSlider>();
        (slider.Handle, slider.Fill, slider.From) = (handle, fill, from);
        // Values may come before the ends that allow them.
        slider.Value = start;
        (slider.Max, slider.WholeNumbers) = (100, true);
        Assert.Equal(start, slider.Value);
        slider.Changed.Add(told.Add);

        Press(run, Middle - new Vector2(99, 0));
        Assert.Equal(expected, slider.Value);
        Assert.Equal(expected == start ? [] : [expected], told);
        Assert.Equal(expected / 100, from == Align.Right ? 1 - handle.AnchorMin.X : handle.AnchorMin[from == Align.Bottom ? 1 : 0]);

        slider.SetQuietly(float.NaN);
        Assert.Equal(0, slider.Value);
        slider.Interactable = false;
        RawInput.Lift(0);
        RawInput.Click("volume");
        run.Frame(0.1);
        Assert.Equal(0, slider.Value);
    }

    [Fact]
    public void A_handle_does_not_jump_to_the_finger_that_takes_it()
    {
        using GameRun run = new();
        UiRect rect = Plan.Screen().Add("volume", 400, 40).With<UiImage>();
        UiSlider slider = rect.Object.Add<UiSlider>();
        slider.Handle = rect.Add("handle", 40, 40);
        slider.Value = 0.5f;
        Press(run, Middle + new Vector2(15, 0));
        Assert.Equal(0.5f, slider.Value);
        RawInput.Move(0, Middle + new Vector2(55, 0));
        run.Frame(0.1);
        Assert.Equal(0.6f, slider.Value, 0.001f);
    }

    [Fact]
    public void A_scrollbar_follows_its_scroll_and_drives_it()
    {
        using GameRun run = new();
        UiRect screen = Plan.Screen(), view = screen.Add("view", 500, 400), content = view.Add("content", 500, 1600);
        UiScroll scroll = view.Object.Add<UiScroll>();
        scroll.Content = content;
        UiRect rail = screen.Add("bar", 40, 400).With<UiImage>();
        rail.AnchoredPosition = new(400, 0);
        UiScrollbar bar = rail.Object.Add<UiScrollbar>();
        (bar.Handle, bar.Scroll) = (rail.Add("handle"), scroll);
        scroll.Position = new(0, 1);
        run.Frame(0.1);
        run.Frame(0.1);
        Assert.Equal((1, 0.25f), (bar.Value, bar.Size));
        Assert.Equal(0.75f, bar.Handle.AnchorMin.Y);

        Press(run, Middle + new Vector2(400, 150));
        RawInput.Move(0, Middle + new Vector2(400, 0));
        run.Frame(0.1);
        Assert.Equal(0.5f, scroll.Position.Y, 0.01f);
    }

    [Fact]
    public void A_dropdown_opens_offers_and_closes()
    {
        using GameRun run = new();
        List<int> told = [];
        UiRect screen = Plan.Screen(), rect = screen.Add("language").With<UiImage>(), list = rect.Add("list", 100, 300).With<UiColumn>();
        list.AnchoredPosition = new(0, -200);
        UiRect item = list.Add("item").With<UiImage>().With<UiButton>();
        item.Add("text").With<UiLabel>();
        item.Object.Active = false;
        UiDropdown dropdown = rect.With<UiLabel>().Object.Add<UiDropdown>();
        dropdown.Options.AddRange(["de", "en", "fr"]);
        (dropdown.List, dropdown.Item, dropdown.Caption) = (list.Object, item.Object.Get<UiButton>(), rect.Object.Get<UiLabel>());
        dropdown.Close();
        dropdown.Changed.Add(told.Add);

        void Click(Vector2 at)
        {
            RawInput.Press(0, at);
            RawInput.Lift(0);
            run.Frame(0.1);
        }

        Click(Middle);
        Assert.True(dropdown.IsOpen);
        Click(Middle - new Vector2(0, 200));
        Assert.Equal((false, 1, "en"), (dropdown.IsOpen, dropdown.Value, dropdown.Caption!.Text));
        Click(Middle);
        Click(Middle - new Vector2(500, 0));
        Assert.False(dropdown.IsOpen);
        Click(Middle);
        RawInput.KeyDown(Key.Escape);
        run.Frame(0.1);
        Assert.False(dropdown.IsOpen);
        Assert.Equal([1], told);
        Assert.Single(list.Children);
    }

    private static (UiInput Field, List<string> Told) Field(GameRun run)
    {
        UiRect screen = Plan.Screen(), rect = screen.Add("name", 400, 80).With<UiImage>();
        UiInput field = rect.Object.Add<UiInput>();
        field.Label = rect.Add("text", 400, 80).With<UiLabel>().Object.Get<UiLabel>();
        List<string> told = [];
        field.Submitted.Add(t => told.Add($"submitted {t}"));
        field.Ended.Add(t => told.Add($"ended {t}"));
        RawInput.Click("name");
        run.Frame(0.1);
        return (field, told);
    }

    [Fact]
    public void A_field_takes_strokes_in_order_until_enter()
    {
        using GameRun run = new();
        (UiInput field, List<string> told) = Field(run);
        field.MaxLength = 8;
        RawInput.Type("Ab\n👍🏽");
        RawInput.KeyDown(Key.Left);
        RawInput.KeyDown(Key.Backspace);
        RawInput.Type("cdefg");
        RawInput.KeyDown(Key.Enter);
        RawInput.Type("x");
        run.Frame(0.1);
        Assert.Equal("Acde👍🏽", field.Text);
        Assert.Equal([$"submitted {field.Text}", $"ended {field.Text}"], told);
        Assert.False(field.IsWriting);
    }

    [Fact]
    public void A_field_copies_and_takes_back()
    {
        using GameRun run = new();
        (UiInput field, List<string> told) = Field(run);
        field.Text = "oak";
        RawInput.KeyDown(Key.Control);
        foreach (Key key in new[] { Key.A, Key.X, Key.V, Key.V }) RawInput.KeyDown(key);
        run.Frame(0.1);
        Assert.Equal("oakoak", field.Text);
        RawInput.KeyDown(Key.Escape);
        run.Frame(0.1);
        Assert.Equal("", field.Text);

        RawInput.Click("name");
        run.Frame(0.1);
        field.Object.Active = false;
        Assert.Equal(["ended ", "ended "], told);
        Assert.Null(Input.Focus);
    }

    [Fact]
    public void A_click_puts_the_next_letter_between_the_nearest_two()
    {
        DrawingSide.Install();
        using GameRun run = new();
        (UiInput field, _) = Field(run);
        UiLabel label = field.Label!;
        field.CaretMark = field.UiRect.Add("caret", 4, 60);
        field.Text = "<b>a 🌲</b>";
        foreach ((string before, string expected) in new[] { ("<b>a ", "<b>a |🌲</b>"), ("<b>a 🌲", "<b>a |🌲|</b>") })
        {
            Vector2 point = new(label.TextCorner.X + label.Reach(before.Length) + 3, 0);
            RawInput.Press(0, label.UiRect!.PointToScreen(point));
            RawInput.Lift(0);
            run.Frame(0.1);
            Assert.Equal(point.X - 3, field.CaretMark.AnchoredPosition.X, 2.1f);
            RawInput.Type("|");
            run.Frame(0.1);
            Assert.Equal(expected, field.Text);
        }
    }
}
