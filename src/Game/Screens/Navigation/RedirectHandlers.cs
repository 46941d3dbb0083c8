using OstrelExtra.UI;
using Varrow;

namespace KZRA.Supports.Redirecting;

/// <summary>Closes all popups.</summary>
public sealed class RedirectHandler_ClosePopup : RedirectHandler<RedirectStep_ClosePopup>
{
    private readonly PopupContainer? _container = PopupController.Instance?.Container;

    public RedirectHandler_ClosePopup() => Listening.Begin(_container?.OnPopupsChanged, OnPopupsChanged);

    protected override void DoStartHandling_T(RedirectStep_ClosePopup stepT)
    {
        _container?.DismissAllPopups();
        if (_container?.Current == null) CompleteHandling();
    }

    private void OnPopupsChanged(PopupContainer container)
    {
        if (container.Current == null) CompleteHandling();
    }
}

public sealed class RedirectHandler_OpenPopup : RedirectHandler<RedirectStep_OpenPopup>
{
    private const float Patience = 5;

    private readonly PopupController? _controller = PopupController.Instance;

    /// <summary>The popup is on its way in.</summary>
    private bool _isComing;

    public RedirectHandler_OpenPopup()
    {
        (_controller?.events.onShown ??= new())?.Add(OnShown);
        Listening.Begin(() => _controller?.events.onShown?.Remove(OnShown));
        Listening.Begin(_controller?.Container.OnPopupsChanged, OnPopupsChanged);
    }

    protected override void DoStartHandling_T(RedirectStep_OpenPopup stepT)
    {
        _isComing = false;
        stepT.CompleteCheck(Patience);
        // Whoever goes round in a circle comes back to what is open already.
        if (_controller?.Container is { } container
            && container.Popups.LastOrDefault(popup => popup.GetType() == stepT.PopupType) is { } open) container.ReturnTo(open);
        // Another page of a popup takes the place of the one that is open.
        bool dismissCurrent = stepT.DismissCurrent || _controller?.Container.Current?.GetType() == stepT.PopupType;
        if (IsOpen(stepT)) CompleteHandling();
        else if (stepT.PopupPrefab is { } prefab) _controller?.Show(prefab, data: stepT.GenericPopupData, dismissCurrent: dismissCurrent);
        else _controller?.Show(stepT.PopupType, data: stepT.GenericPopupData, dismissCurrent: dismissCurrent);
        _isComing = HandlingStepT == stepT && IsOpen(stepT);
    }

    private bool IsOpen(RedirectStep_OpenPopup step) =>
        _controller?.Container.Current is { } current && current.GetType() == step.PopupType && current.Shows(step.GenericPopupData);

    private void OnShown(PopupContainer container, Popup popup)
    {
        if (HandlingStepT is { } step && IsOpen(step)) CompleteHandling();
    }

    /// <summary>Whoever closes it on its way in doesn't want to go there.</summary>
    private void OnPopupsChanged(PopupContainer container)
    {
        if (!_isComing || HandlingStepT is not { } step || container.Popups.Any(popup => popup.GetType() == step.PopupType)) return;
        step.Fail();
        RejectHandling();
    }
}

public sealed class RedirectHandler_OpenSheet : RedirectHandler<RedirectStep_OpenSheet>
{
    private const float Patience = 5;

    public RedirectHandler_OpenSheet() => Listening.Begin(SheetControllerStatics.OnShow, OnShow);

    protected override void DoStartHandling_T(RedirectStep_OpenSheet stepT)
    {
        stepT.CompleteCheck(Patience);
        PopupController.CloseAll();
        SheetController.Open(stepT.SheetData);
    }

    private void OnShow(ISheetData data)
    {
        if (data == HandlingStepT?.SheetData) CompleteHandling();
    }
}

public sealed class RedirectHandler_SwitchTab : RedirectHandler<RedirectStep_SwitchTab>
{
    private const float Patience = 2;

    private readonly UITabGroup? _tabGroup;

    public RedirectHandler_SwitchTab(UITabGroup? tabGroup)
    {
        _tabGroup = tabGroup;
        _tabGroup?.OnTabChanged += OnTabChanged;
        Listening.Begin(() => _tabGroup?.OnTabChanged -= OnTabChanged);
    }

    protected override bool DoGetShouldHandle_T(RedirectStep_SwitchTab step) => _tabGroup?.tabIds.Contains(step.TabId) == true;

    protected override void DoStartHandling_T(RedirectStep_SwitchTab stepT)
    {
        stepT.CompleteCheck(Patience);
        if (_tabGroup!.SelectedTabID == stepT.TabId) CompleteHandling();
        else _tabGroup.SwitchTab(stepT.TabId);
    }

    private void OnTabChanged(string from, string to)
    {
        if (to == HandlingStepT?.TabId) CompleteHandling();
    }
}
