namespace Engine;

/// <summary>One choice out of several, in a list that a click opens.</summary>
public sealed class UiDropdown : UiControl, IClick, ICancel, IFocus
{
    [Authored] private List<string> _options = [];
    [Authored] private int _value;
    [Authored] private UiLabel? _caption;
    [Authored] private SceneObject? _list;
    [Authored] private UiButton? _item;
    [Authored] private DesignerEvent<int> _changed = new();

    private readonly List<UiButton> _shown = [];

    /// <summary>What there is to choose from. After changing it, set the value.</summary>
    public List<string> Options => _options;

    /// <summary>The chosen option's place.</summary>
    public int Value
    {
        get => _value;
        set
        {
            int former = _value;
            SetQuietly(value);
            if (_value != former) Raise(_changed, _value);
        }
    }

    /// <summary>Shows the choice.</summary>
    public UiLabel? Caption { get => _caption; set => _caption = value; }

    /// <summary>Stands below this object and is visible only while open.</summary>
    public SceneObject? List { get => _list; set => _list = value; }

    /// <summary>An inactive button in the list, with a label: copied for each option.</summary>
    public UiButton? Item { get => _item; set => _item = value; }

    public DesignerEvent<int> Changed => _changed;

    public bool IsOpen => _list is { IsDestroyed: false, Active: true };

    /// <summary>Raises no event.</summary>
    public void SetQuietly(int value)
    {
        _value = Math.Clamp(value, 0, Math.Max(0, _options.Count - 1));
        if (_caption.Exists()) _caption.Text = _value < _options.Count ? _options[_value] : "";
    }

    public void Open()
    {
        if (IsOpen || !_list.Exists() || !_item.Exists()) return;
        for (int i = 0; i < _options.Count; i++) ShowOption(i);
        _list.Active = true;
        Input.Focus = Object;
    }

    private void ShowOption(int option)
    {
        UiButton button = _item!.Clone(_item!.Object.Parent);
        if (button.GetInChildren<UiLabel>(includeInactive: true) is { } label) label.Text = _options[option];
        button.Click.Add(() =>
        {
            Close();
            Value = option;
        });
        button.Object.Active = true;
        _shown.Add(button);
    }

    public void Close()
    {
        foreach (UiButton button in _shown) button.Object.Destroy();
        _shown.Clear();
        if (_list.Exists()) _list.Active = false;
    }

    public void OnClick(PointerEvent e)
    {
        if (!CanInteract) return;
        if (IsOpen) Close();
        else Open();
    }

    public void OnCancel() => Close();

    public void OnFocusGained() { }

    /// <summary>Closes the list after a press anywhere else.</summary>
    public void OnFocusLost() => Close();

    protected internal override void OnCreated()
    {
        Close();
        SetQuietly(_value);
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }
}
