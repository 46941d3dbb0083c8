/*
 * Shows the elements that a class puts into a DebugPanel as objects below room. Setup creates the
 * panel, and each Show has it build its elements anew but replaces the objects only if an element
 * differs. A press goes back to the panel, and Show follows at once, so its result doesn't wait
 * for the next interval.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.Debugging;

/// <summary>Shows the lines that a class builds, and builds them anew when one is pressed, and once a second.</summary>
public sealed class DebugItemView_GUI : DebugItemView<DebugItem_GUI>
{
    private const double Interval = 1;

    /// <summary>The templates of a text, a button and of what stands side by side.</summary>
    public SceneObject label = null!, button = null!, row = null!;

    [Needed] public SceneObject room = null!;

    private DebugPanel? _panel;
    private DebugElement[] _shown = [];
    private double _next;

    protected override void OnSetup()
    {
        base.OnSetup();
        _panel = new(Label, panel => Data?.GUIObject?.OnGUI(panel));
        Show();
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        _panel = null;
    }

    protected override void OnUpdate()
    {
        if (_panel != null && FrameTime.RealSeconds >= _next) Show();
    }

    private void Show()
    {
        // Set before building, so that a build that throws is tried again after a second and not
        // in every frame.
        _next = FrameTime.RealSeconds + Interval;
        _panel!.Build();
        if (_shown.AsSpan().SequenceEqual(_panel.Elements.ToArray())) return;
        // Stored before the loop, because Add reads its elements from here.
        _shown = [.. _panel.Elements];
        room.Transform.ClearChildren();
        Stack<SceneObject> open = new([room]);
        for (int i = 0; i < _shown.Length; i++) Add(i, open);
    }

    /// <summary>
    /// The top of the stack is the parent of the next object. Scroll pushes the same parent again,
    /// so that its End has something to pop. With Row, text, End, text, the first text lands in the
    /// row and the second in room.
    /// </summary>
    private void Add(int place, Stack<SceneObject> open)
    {
        DebugElement element = _shown[place];
        switch (element.Kind)
        {
            case DebugElementKind.End:
                open.Pop();
                break;
            case DebugElementKind.Row:
                open.Push(row.Clone(open.Peek()));
                break;
            // The whole list scrolls.
            case DebugElementKind.Scroll:
                open.Push(open.Peek());
                break;
            default:
                SceneObject line = (element.Kind == DebugElementKind.Button ? button : label).Clone(open.Peek());
                line.GetInChildren<UiLabel>(includeInactive: true)!.Text = element.Text;
                // Tells equal elements apart: of two buttons "Add", the first gets 0 and the
                // second 1.
                int before = _shown.Take(place).Count(other => other == element);
                line.Get<UiButton>()?.Click.Add(() => Press(element.Text, before));
                break;
        }
    }

    private void Press(string text, int before)
    {
        _panel!.Press(text, before);
        Show();
    }
}
