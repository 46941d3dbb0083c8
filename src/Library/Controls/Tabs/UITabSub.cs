using Engine;
using KZRA.Core;
using OstrelExtra.DataArchitecture;

namespace OstrelExtra.UI;

/// <summary>What a group tells the tab components below it.</summary>
public enum UITabMessage
{
    /// <summary>The first tab is known.</summary>
    Setup = 0,
}

/// <summary>Follows the tabs of the group above it while it is enabled.</summary>
public abstract class UITabSub : SceneComponent, IDataHolder
{
    private static readonly string[] Labels = ["default", "tab"];

    private UITabGroup? _tabGroup;

    public Action<int>? OnDataChanged { get; set; }

    public virtual IReadOnlyList<string> DataChannelLabels => Labels;

    public UITabGroup? TabGroup => this.AutoGetParentAndCache(ref _tabGroup, includeInactive: true);

    protected override void OnEnabled() => Setup();

    protected override void OnDisabled() => CleanUp();

    protected virtual void Setup()
    {
        TabGroup?.OnTabChanged += OnTabChanged;
        this.InvokeDataChangedAll();
    }

    protected virtual void CleanUp() => TabGroup?.OnTabChanged -= OnTabChanged;

    protected virtual void OnTabChanged(string oldTabId, string newTabId) { }

    protected internal virtual void OnTabMessage(UITabMessage msg, object? data) { }
}
