using Engine;

namespace OstrelExtra.UI;

/// <summary>Shows the contents of the open tab and hides the others.</summary>
public sealed class UITabContainer : UITabSub
{
    private List<UITabContent>? _contents;

    public IReadOnlyList<UITabContent> Contents => _contents ??= Object.GetAllInChildren<UITabContent>(includeInactive: true);

    /// <summary>To be called after contents were added.</summary>
    public void ResetContent() => _contents = null;

    public void RefreshActive()
    {
        string? open = TabGroup?.SelectedTabID;
        foreach (UITabContent content in Contents)
            if (content.Exists()) content.Object.Active = content.tabID == open;
    }

    protected override void Setup()
    {
        base.Setup();
        RefreshActive();
    }

    protected internal override void OnTabMessage(UITabMessage msg, object? data)
    {
        if (msg == UITabMessage.Setup) RefreshActive();
    }

    protected override void OnTabChanged(string oldTabId, string newTabId) => this.WaitForNextFrame(RefreshActive);
}
