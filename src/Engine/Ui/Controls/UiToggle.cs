namespace Engine;

/// <summary>Something that a click switches on and off.</summary>
public sealed class UiToggle : UiControl, IClick, ISubmit
{
    [Authored] private bool _isChecked;
    [Authored] private DesignerEvent<bool> _changed = new();
    [Authored] private SceneObject? _mark;

    public bool IsChecked { get => _isChecked; set => _isChecked = value; }

    /// <summary>Visible only while checked.</summary>
    public SceneObject? Mark { get => _mark; set => _mark = value; }

    public DesignerEvent<bool> Changed => _changed;

    /// <summary>Raises no event.</summary>
    [DeclaredOnly]
    public void SetQuietly(bool isChecked) { }

    [DeclaredOnly]
    public void OnClick(PointerEvent e) { }

    [DeclaredOnly]
    public void OnSubmit() { }
}
