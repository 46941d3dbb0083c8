using Engine;

namespace Varrow;

/// <summary>
/// Goes through popups and sheets while the player begins to play: the first time takes much longer than the second. Each frame does little of it, and all is
/// done after a few seconds.
/// </summary>
public sealed class PopupsAhead : SceneComponent
{
    /// <summary>The picture of the place has more to do at first.</summary>
    private const int FirstFrame = 40;

    private const int FramesBetween = 4;

    /// <summary>The templates of those that players open first, or that have the most in them.</summary>
    public List<Popup> popups = [];

    private int _popup, _sheet, _frames;
    private bool _isReady;

    protected override void OnUpdate()
    {
        if (_isReady || LoadUIStatics.IsLoadingMain || ++_frames < FirstFrame || _frames % FramesBetween != 0) return;
        if (PopupController.Instance is not { } controller) return;
        if (_popup < popups.Count) _popup += controller.Rehearse(popups[_popup]) ? 1 : 0;
        else if (_sheet < SheetController.Instance?.Sheets.Count) SheetController.Instance.Sheets[_sheet++].Sheet.Rehearse();
        else _isReady = !controller.Prepare();
    }
}
