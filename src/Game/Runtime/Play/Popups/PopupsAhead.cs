using Engine;

namespace Varrow;

/// <summary>Goes through popups before anybody opens them, one after another: the first time takes much longer than the second.</summary>
public sealed class PopupsAhead : SceneComponent
{
    /// <summary>The first ones are needed first.</summary>
    public List<NamedType<Popup>> popups = [];

    private const float Pause = 0.3f;

    private int _next;
    private float _rested;

    protected override void OnUpdate()
    {
        _rested += FrameTime.RealStep;
        // Popups that come or go need all the time of their frames; a loading screen needs none.
        if (_next == popups.Count || BlockUIStatics.IsInvisibleBlocking || _rested < Pause && !LoadUIStatics.IsLoadingMain) return;
        _rested = 0;
        PopupController.Instance?.Rehearse(popups[_next++].Type);
    }
}
