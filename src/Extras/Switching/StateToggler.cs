using Engine;

/// <summary>Is on or off, for whoever is wired to it.</summary>
public sealed class StateToggler : SceneComponent
{
    public bool state = true;

    /// <summary>Only when the state has really changed, in this order; the last one gets the opposite.</summary>
    public DesignerEvent<bool>? StateChangedEvent, StateChangedEvent_NotBool;

    public event Action<StateToggler>? StateChanged;

    /// <summary>Setting it raises no event: see <see cref="Toggle(bool)"/>.</summary>
    public bool State { get => state; set => state = value; }

    /// <summary>Nothing here uses it: whoever owns the toggler can number it.</summary>
    public int Index { get; set; }

    public bool IsToogle { get => state; set => Toggle(value); }

    public void Toggle(bool to)
    {
        if (state == to) return;
        state = to;
        StateChanged?.Invoke(this);
        StateChangedEvent?.Invoke(to);
        StateChangedEvent_NotBool?.Invoke(!to);
    }

    public void Toggle() => Toggle(!state);

    public void ToggleTrue() => Toggle(true);

    public void ToggleFalse() => Toggle(false);
}

/// <summary>Keeps the children that are on in front, in their first order.</summary>
public sealed class ChildrenSwapper : SceneComponent
{
    private StateToggler[] _togglers = [];

    protected override void OnStarted()
    {
        _togglers = [.. Object.GetAllInChildren<StateToggler>()];
        foreach (StateToggler toggler in _togglers)
        {
            toggler.Index = toggler.Transform.SiblingIndex;
            toggler.StateChanged += Sort;
        }
        Sort(null);
    }

    protected override void OnDestroyed()
    {
        foreach (StateToggler toggler in _togglers) toggler.StateChanged -= Sort;
    }

    private void Sort(StateToggler? changed)
    {
        foreach (StateToggler toggler in _togglers.OrderBy(static toggler => (toggler.State ? 0 : 1, toggler.Index)))
            toggler.Transform.SetAsLastSibling();
    }
}
