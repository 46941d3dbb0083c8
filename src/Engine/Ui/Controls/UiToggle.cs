namespace Engine;

/// <summary>Something that a click switches on and off.</summary>
public sealed class UiToggle : UiControl, IClick
{
    [Authored] private bool _isChecked;
    [Authored] private SceneObject? _mark;
    [Authored] private DesignerEvent<bool> _changed = new();
    [Authored] private DesignerEvent _clicked = new();

    public bool IsChecked
    {
        get => _isChecked;
        set
        {
            if (_isChecked == value) return;
            SetQuietly(value);
            Raise(_changed, value);
        }
    }

    /// <summary>Visible only while checked.</summary>
    public SceneObject? Mark
    {
        get => _mark;
        set
        {
            _mark = value;
            ShowMark();
        }
    }

    public DesignerEvent<bool> Changed => _changed;

    /// <summary>Raises no event.</summary>
    public void SetQuietly(bool isChecked)
    {
        _isChecked = isChecked;
        ShowMark();
    }

    public void OnClick(PointerEvent e)
    {
        if (!CanInteract) return;
        IsChecked = !IsChecked;
        _clicked.Invoke();
    }

    protected internal override void OnCreated() => ShowMark();

    private void ShowMark()
    {
        if (_mark.Exists()) _mark.Active = _isChecked;
    }
}
