using Engine;

namespace Varrow;

/// <summary>Goes through popups and sheets behind the loading screen, one in each frame: the first time takes much longer than the second.</summary>
public sealed class PopupsAhead : SceneComponent
{
    /// <summary>Their templates.</summary>
    public List<Popup> popups = [];

    private int _popup, _sheet;

    protected override void OnUpdate()
    {
        if (!LoadUIStatics.IsLoadingMain) return;
        if (_popup < popups.Count) PopupController.Instance?.Rehearse(popups[_popup++]);
        else if (_sheet < SheetController.Instance?.Sheets.Count) SheetController.Instance.Sheets[_sheet++].Sheet.Rehearse();
    }
}
