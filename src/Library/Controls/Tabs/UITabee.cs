using OstrelExtra.DataArchitecture;

namespace OstrelExtra.UI;

/// <summary>Belongs to one tab.</summary>
public abstract class UITabee : UITabSub
{
    private const string Selection = "selection";

    private static readonly string[] Labels = ["default", "tab", Selection];

    public string tabID = "";

    public override IReadOnlyList<string> DataChannelLabels => Labels;

    public bool IsSelected => TabGroup is { } group && group.SelectedTabID == tabID;

    protected virtual void OnSelected() { }
    protected virtual void OnDeselected() { }

    protected override void OnTabChanged(string oldTabId, string newTabId)
    {
        if (oldTabId == newTabId || oldTabId != tabID && newTabId != tabID) return;
        if (newTabId == tabID) OnSelected();
        else OnDeselected();
        this.InvokeDataChanged(Selection);
    }
}

/// <summary>Opens its tab: wire a press to <see cref="OnPressed"/>.</summary>
public class UITabButton : UITabee
{
    public void OnPressed() => TabGroup?.OnTabButtonPressed(this);
}

/// <summary>Marks what is shown while its tab is open, for the container above.</summary>
public sealed class UITabContent : UITabee;
