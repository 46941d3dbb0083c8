namespace Engine;

/// <summary>One choice out of several, in a list that a click opens.</summary>
public sealed class UiDropdown : UiControl, IClick, ICancel, IFocus
{
    [Authored] private int _value;

    private readonly List<UiButton> _shown = [];

    /// <summary>What there is to choose from. After changing it, set the value.</summary>
    [field: Authored] public List<string> Options { get; } = [];

    /// <summary>The chosen option's place.</summary>
    public int Value
    {
        get => _value;
        set
        {
            int former = _value;
            SetQuietly(value);
            if (_value != former) Raise(Changed, _value);
        }
    }

    /// <summary>Shows the choice.</summary>
    [field: Authored] public UiLabel? Caption { get; set; }

    /// <summary>Stands below this object and is visible only while open.</summary>
    [field: Authored] public SceneObject? List { get; set; }

    /// <summary>An inactive button in the list, with a label: copied for each option.</summary>
    [field: Authored] public UiButton? Item { get; set; }

    [field: Authored] public DesignerEvent<int> Changed { get; } = new();

    public bool IsOpen => List is { IsDestroyed: false, Active: true };

    /// <summary>Raises no event.</summary>
    public void SetQuietly(int value)
    {
        _value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
        if (Caption.Exists()) Caption.Text = _value < Options.Count ? Options[_value] : "";
    }

    public void Open()
    {
        if (IsOpen || !List.Exists() || !Item.Exists()) return;
        for (int i = 0; i < Options.Count; i++) ShowOption(i);
        List.Active = true;
        Input.Focus = Object;
    }

    private void ShowOption(int option)
    {
        UiButton button = Item!.Clone(Item!.Object.Parent);
        if (button.GetInChildren<UiLabel>(includeInactive: true) is { } label) label.Text = Options[option];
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
        if (List.Exists()) List.Active = false;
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
