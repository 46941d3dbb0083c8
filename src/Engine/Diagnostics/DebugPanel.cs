namespace Engine;

/// <summary>
/// A panel for developers, built anew in every frame by plain calls. It draws nothing itself: a painter shows its
/// <see cref="Elements"/>.
/// </summary>
public sealed class DebugPanel
{
    /// <param name="build">Calls <see cref="Label"/>, <see cref="Button"/> and so on.</param>
    public DebugPanel(string title, Action<DebugPanel> build) => Title = title;

    public string Title { get; }

    /// <summary>All visible ones, the latest last.</summary>
    [DeclaredOnly]
    public static IReadOnlyList<DebugPanel> Open => [];

    [DeclaredOnly]
    public bool IsOpen { get; set; }

    /// <summary>As the panel looked when it was last built.</summary>
    [DeclaredOnly]
    public IReadOnlyList<DebugElement> Elements => [];

    [DeclaredOnly]
    public void Label(string text) { }

    /// <summary>True in the build after a press.</summary>
    [DeclaredOnly]
    public bool Button(string text) => false;

    /// <summary>What comes until <see cref="End"/> stands side by side.</summary>
    [DeclaredOnly]
    public void BeginRow() { }

    /// <summary>What comes until <see cref="End"/> can be scrolled when it is higher than this, in units of the interface.</summary>
    [DeclaredOnly]
    public void BeginScroll(float height) { }

    [DeclaredOnly]
    public void End() { }

    /// <summary>Builds the panel anew.</summary>
    [DeclaredOnly]
    public void Build() { }

    /// <summary>Presses the first button of that text.</summary>
    [DeclaredOnly]
    public void Press(string text) { }
}

public enum DebugElementKind { Label, Button, Row, Scroll, End }

public readonly record struct DebugElement(DebugElementKind Kind, string Text = "", float Height = 0);
