using Engine;

namespace OstrelExtra.UI;

/// <summary>Wires the opening and closing of its tab to something in the scene.</summary>
public sealed class UITabListener : UITabee
{
    /// <summary>Tells of an open tab when it is enabled, too.</summary>
    public bool checkSelectedWhenEnabled = true;

    /// <summary>Told every tab that opens.</summary>
    public DesignerEvent<string>? onTabChanged;

    /// <summary>Raised when its own tab has opened or closed.</summary>
    public DesignerEvent? onSelectChanged;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (checkSelectedWhenEnabled && IsSelected) OnSelected();
    }

    protected override void OnTabChanged(string oldTabId, string newTabId)
    {
        base.OnTabChanged(oldTabId, newTabId);
        onTabChanged?.Invoke(newTabId);
    }

    protected override void OnSelected() => onSelectChanged?.Invoke();

    protected override void OnDeselected() => onSelectChanged?.Invoke();
}
