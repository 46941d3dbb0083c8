using Engine;
using KZRA.Core.CallbackLists;

namespace SupervisorV2.Views;

/// <summary>A touch opens the manager's popup.</summary>
public sealed class SupervisorView_v2_OpenPopup : SupervisorView_v2
{
    /// <summary>The canvas order of popups. Managers on higher canvases, such as in a chest, open nothing.</summary>
    private const int HighestCanvasOrder = 100;

    /// <summary>The popup has arrows to the neighbours.</summary>
    public bool showNavigation;

    /// <summary>The popup only shows the manager: nothing can be bought there.</summary>
    public bool preview;

    public bool ignoreCanvasChecking;

    public CallbackList<SupervisorView_v2_OpenPopup> OnClickedToOpenPopup { get; set; } = new();

    public void OpenPopup()
    {
        if (!ignoreCanvasChecking && Object.GetInParents<UiCanvas>() is { Order: > HighestCanvasOrder }) return;
        OnClickedToOpenPopup.Invoke(this);
        Data?.DisplayModule.OpenSupervisorPopup(showNavigation, preview);
    }
}
