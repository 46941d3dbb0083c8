/*
 * Builds a modal question from scratch on each call: a canvas with a dimmed backdrop, a panel with
 * optional title and body, and a row of buttons. Show creates the tree and AddButton wires each
 * button to destroy it and report its index. Shapes and texts take their look from the current
 * theme, with plain colours as a fallback.
 */
using Engine;

namespace Player;

/// <summary>Shows a question of the device in front of everything else, until a button answers it.</summary>
internal static class DialogPanel
{
    private const int Order = short.MaxValue;
    private const float Width = 840, ButtonHeight = 92;

    public static void Show(DeviceDialog dialog)
    {
        SceneObject screen = SceneObject.NewRect("device-dialog");
        // A change of scene would otherwise take the question away before it is answered.
        screen.KeepAcrossScenes();
        screen.Add<UiCanvas>().Order = Order;
        UiRect dim = AddShape(screen, "dim", new Color(0.07f, 0.19f, 0.18f, 0.62f));
        // Anchors from corner to corner with a zero SizeDelta make the backdrop exactly as large
        // as its parent.
        dim.SetAnchors(Vector2.Zero, Vector2.One);
        dim.SizeDelta = Vector2.Zero;

        UiRect panel = AddShape(screen, "popup", Color.White);
        // The height starts at 0 because the fitter below sets it from the column's content.
        panel.SizeDelta = new(Width, 0);
        UiColumn column = panel.Object.Add<UiColumn>();
        (column.Padding, column.Spacing) = (new(56, 56, 56, 56), 32);
        panel.Object.Add<UiFitter>().Height = Fit.Preferred;
        if (dialog.Title != "") AddText(panel, "title", dialog.Title).Object.Add<UiLayoutItem>().FlexibleWidth = 1;
        if (dialog.Text != "") AddText(panel, "body", dialog.Text).Object.Add<UiLayoutItem>().FlexibleWidth = 1;

        SceneObject row = SceneObject.NewRect("buttons", panel.Object);
        row.Add<UiRow>().Spacing = 24;
        row.Add<UiLayoutItem>().FlexibleWidth = 1;
        // Buttons are numbered by their place in the list, so three buttons answer 0, 1 and 2.
        for (int i = 0; i < dialog.Buttons.Count; i++) AddButton(row, dialog, i, close: screen.Destroy);
    }

    private static void AddButton(SceneObject row, DeviceDialog dialog, int place, Action close)
    {
        UiRect rect = AddShape(row, "secondary", new Color(0.18f, 0.58f, 0.85f));
        rect.Object.Name = $"button-{place}";
        UiLayoutItem item = rect.Object.Add<UiLayoutItem>();
        (item.FlexibleWidth, item.PreferredHeight) = (1, ButtonHeight);
        // The handler captures the parameter place, which is separate for each call, so every
        // button keeps its own index.
        rect.Object.Add<UiButton>().Click.Add(() =>
        {
            // The panel is closed before the answer is given, so an exception in Answer can't keep
            // the question on screen.
            close();
            dialog.Answer(place);
        });
        UiRect text = AddText(rect, "button", dialog.Buttons[place]);
        text.SetAnchors(Vector2.Zero, Vector2.One);
        // The label stretches with the button but stays 32 units narrower, which keeps long text
        // off the edges.
        text.SizeDelta = new(-32, 0);
        text.Object.Get<UiLabel>()!.Align = Align.Middle;
    }

    /// <param name="plain">The colour while no theme is loaded.</param>
    private static UiRect AddShape(SceneObject parent, string style, Color plain)
    {
        SceneObject thing = SceneObject.NewRect(style, parent);
        UiShape shape = thing.Add<UiShape>();
        shape.Style = Theme.Current.Shape(style);
        // The plain colour is set only when the theme has no such style.
        if (shape.Style == null) shape.Face = plain;
        return thing.UiRect!;
    }

    private static UiRect AddText(UiRect parent, string style, string text)
    {
        SceneObject thing = SceneObject.NewRect(style, parent.Object);
        UiLabel label = thing.Add<UiLabel>();
        (label.Style, label.Text, label.Plain) = (Theme.Current.Text(style), text, true);
        if (label.Style == null) label.Color = Color.Black;
        return thing.UiRect!;
    }
}
