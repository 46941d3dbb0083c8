namespace Engine;

/// <summary>Something that a click switches on and off.</summary>
public sealed class UiToggle : UiControl, IClick
{
    [Authored] private bool _isChecked;
    [Authored] private DesignerEvent _clicked = new();

    public bool IsChecked
    {
        get => _isChecked;
        set
        {
            if (_isChecked == value) return;
            SetQuietly(value);
            Raise(Changed, value);
        }
    }

    /// <summary>Visible only while checked.</summary>
    [field: Authored] public SceneObject? Mark
    {
        get;
        set
        {
            field = value;
            ShowMark();
        }
    }

    [field: Authored] public DesignerEvent<bool> Changed { get; } = new();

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
        if (Mark.Exists()) Mark.Active = _isChecked;
    }
}
