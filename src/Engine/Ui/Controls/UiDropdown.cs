namespace Engine;

/// <summary>One choice out of several, in a list that a click opens.</summary>
public sealed class UiDropdown : UiControl, IClick, ISubmit, ICancel
{
    [Authored] private List<string> _options = [];
    [Authored] private int _value;
    [Authored] private UiLabel? _caption;
    [Authored] private SceneObject? _list;
    [Authored] private UiButton? _item;
    [Authored] private DesignerEvent<int> _changed = new();

    /// <summary>After changing them, call <see cref="Refresh"/>.</summary>
    public List<string> Options => _options;

    /// <summary>The chosen option's place in the list.</summary>
    [DeclaredOnly]
    public int Value { get => _value; set => _value = value; }

    /// <summary>Shows the choice.</summary>
    public UiLabel? Caption { get => _caption; set => _caption = value; }

    /// <summary>Visible only while open.</summary>
    public SceneObject? List { get => _list; set => _list = value; }

    /// <summary>A button in the list, with a label below it: copied for each option.</summary>
    public UiButton? Item { get => _item; set => _item = value; }

    public DesignerEvent<int> Changed => _changed;

    [DeclaredOnly]
    public bool IsOpen => false;

    /// <summary>Raises no event.</summary>
    [DeclaredOnly]
    public void SetQuietly(int value) { }

    [DeclaredOnly]
    public void Refresh() { }

    [DeclaredOnly]
    public void Open() { }

    [DeclaredOnly]
    public void Close() { }

    [DeclaredOnly]
    public void OnClick(PointerEvent e) { }

    [DeclaredOnly]
    public void OnSubmit() { }

    [DeclaredOnly]
    public void OnCancel() { }
}
