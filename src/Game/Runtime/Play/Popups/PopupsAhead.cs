using Engine;

namespace Varrow;

/// <summary>
/// Goes through popups and sheets behind the loading screen, one in each frame: the first time takes much longer than the second. All others are made
/// while the player begins to play.
/// </summary>
public sealed class PopupsAhead : SceneComponent
{
    /// <summary>Their templates.</summary>
    public List<Popup> popups = [];

    /// <summary>The picture of the place has more to do at first.</summary>
    private const int FirstFrame = 60, FramesBetween = 3;

    private int _popup, _sheet, _frames;
    private bool _isReady;

    protected override void OnUpdate()
    {
        if (!LoadUIStatics.IsLoadingMain) PrepareOthers();
        else if (_popup < popups.Count) PopupController.Instance?.Rehearse(popups[_popup++]);
        else if (_sheet < SheetController.Instance?.Sheets.Count) SheetController.Instance.Sheets[_sheet++].Sheet.Rehearse();
    }

    /// <summary>They take little each: the player plays already.</summary>
    private void PrepareOthers()
    {
        if (_isReady || ++_frames < FirstFrame || _frames % FramesBetween != 0) return;
        _isReady = PopupController.Instance?.Prepare() != true;
    }
}
