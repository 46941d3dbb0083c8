using Engine;
using OstrelExtra.UI;
using Varrow;

/// <summary>The forests and those who work there, each on a tab.</summary>
public sealed class ForestPopup : Popup
{
    [Authored, Needed] private UITabGroup _tabGroup = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _tabGroup.SwitchTab(_tabGroup.initTab);
    }
}

/// <summary>Machines, workers and vehicles, each on a tab.</summary>
public sealed class MWVPopup : Popup;
