using Engine;

namespace Varrow;

/// <summary>
/// Goes through popups and sheets while the player begins to play: the first time takes much longer than the second. Each frame does little of it,
/// and all is done after a few seconds.
/// </summary>
public sealed class PopupsAhead : SceneComponent
{
    /// <summary>The picture of the place has more to do at first.</summary>
    private const int FirstFrame = 60;

    private const int FramesBetween = 4;

    /// <summary>The templates of those that players open first, or that have the most in them.</summary>
    public List<Popup> popups = [];

    private int _popup, _sheet, _frames;
    private bool _isFirstPlace, _isReady;

    protected override void OnUpdate()
    {
        if (LoadUIStatics.IsLoadingMain) _isFirstPlace = true;
        else if (!_isReady && !GameplayStatics.IsInTransition && ++_frames >= FirstFrame && _frames % FramesBetween == 0) _isReady = !TakeStep();
    }

    /// <returns>False if there is nothing left to do.</returns>
    private bool TakeStep()
    {
        if (PopupController.Instance is not { } controller) return true;
        // What was learnt in one place is known in the next.
        if (!_isFirstPlace) return controller.Prepare();
        if (_popup < popups.Count) _popup += controller.Rehearse(popups[_popup]) ? 1 : 0;
        else if (_sheet < SheetController.Instance?.Sheets.Count) Rehearse(SheetController.Instance);
        else return controller.Prepare();
        return true;
    }

    private void Rehearse(SheetController sheets)
    {
        if (!sheets.Showing) sheets.Sheets[_sheet++].Sheet.Rehearse();
    }
}
