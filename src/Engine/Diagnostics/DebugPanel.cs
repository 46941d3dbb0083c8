namespace Engine;

/// <summary>
/// A panel for developers, built anew by plain calls whenever someone shows it or presses a button. It draws nothing
/// itself: a painter shows its <see cref="Elements"/>.
/// </summary>
/// <param name="build">Calls <see cref="Label"/>, <see cref="Button"/> and so on.</param>
public sealed class DebugPanel(string title, Action<DebugPanel> build)
{
    [RunState] private static readonly List<DebugPanel> OpenPanels = [];

    private readonly List<DebugElement> _elements = [];
    private string? _pressed;
    private int _skipped;

    /// <summary>The visible ones, the latest last.</summary>
    public static IReadOnlyList<DebugPanel> Open => OpenPanels;

    public string Title => title;

    public bool IsOpen
    {
        get => OpenPanels.Contains(this);
        set
        {
            OpenPanels.Remove(this);
            if (value) OpenPanels.Add(this);
        }
    }

    /// <summary>The lines of the panel as it was last built.</summary>
    public IReadOnlyList<DebugElement> Elements => _elements;

    public void Build()
    {
        _elements.Clear();
        build(this);
    }

    /// <summary>Presses the first button of that text: its call answers true, once.</summary>
    /// <param name="skipped">So many with the same text stand before the one that is meant.</param>
    public void Press(string button, int skipped = 0)
    {
        (_pressed, _skipped) = (button, skipped);
        Build();
        if (_pressed == null) return;
        _pressed = null;
        throw new ArgumentException($"The panel \"{title}\" has no button \"{button}\".");
    }

    // For the one who builds

    public void Label(string text) => _elements.Add(new(DebugElementKind.Label, text));

    /// <summary>True if it has just been pressed.</summary>
    public bool Button(string text)
    {
        _elements.Add(new(DebugElementKind.Button, text));
        if (_pressed != text || _skipped-- > 0) return false;
        _pressed = null;
        return true;
    }

    /// <summary>Begins a row: what comes until <see cref="End"/> stands side by side.</summary>
    public void BeginRow() => _elements.Add(new(DebugElementKind.Row));

    /// <summary>What comes until <see cref="End"/> scrolls when it is higher than this, in units of the interface.</summary>
    public void BeginScroll(float height) => _elements.Add(new(DebugElementKind.Scroll, Height: height));

    public void End() => _elements.Add(new(DebugElementKind.End));
}

public enum DebugElementKind { Label, Button, Row, Scroll, End }

public readonly record struct DebugElement(DebugElementKind Kind, string Text = "", float Height = 0);
