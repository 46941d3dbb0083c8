using Engine;
using KZRA.Core;

namespace OstrelExtra.UI;

/// <summary>
/// Opens popups over one another. Each popup has a holder; whatever lies behind them can follow how much of them is to be seen.
/// </summary>
public partial class APopupController : SceneComponent
{
    /// <summary>What each popup is put into.</summary>
    public PopupHolder? holderPrefab;

    public List<APopup> popupPrefabs = [];
    public ConfigEvents events = new();

    private readonly Dictionary<APopup, List<APopup>> _popupInstances = [];
    private readonly List<APopup> _activePopups = [];

    /// <summary>The open popups, with those that are on their way out.</summary>
    private readonly HashSet<APopup> _openedPopups = [];

    private PopupUnderlayBG[]? _bgs;

    /// <summary>The copies by their templates.</summary>
    public IReadOnlyDictionary<APopup, List<APopup>> PopupInstances => _popupInstances;

    /// <summary>The topmost is the last.</summary>
    public IReadOnlyList<APopup> ActivePopups => _activePopups;

    /// <inheritdoc cref="_openedPopups"/>
    public IReadOnlyCollection<APopup> OpenedPopups => _openedPopups;

    public APopup? TopPopup => _activePopups.Count > 0 ? _activePopups[^1] : null;

    public APopup? SecondTopPopup => _activePopups.Count > 1 ? _activePopups[^2] : null;

    /// <summary>How far the popup is there that shows most, from 0 to 1.</summary>
    public float TotalVisibility { get; private set; }

    /// <summary>Nothing behind the popups can be seen.</summary>
    public bool IsCoveringFullscreen { get; private set; }

    /// <summary>Closes all popups, from the topmost down.</summary>
    public void CloseAll()
    {
        foreach (APopup popup in _activePopups.AsEnumerable().Reverse().ToArray()) Close(popup, default);
    }

    public void Close(APopup instance, PopupCloseParams prms = default)
    {
        if (!_activePopups.Contains(instance)) return;
        APopup? below = instance == TopPopup ? SecondTopPopup : null;
        _activePopups.Remove(instance);
        instance.Holder!.Close(prms, () =>
        {
            _openedPopups.Remove(instance);
            RefreshVisibility();
        });
        if (below.OrNull()?.Holder is { IsPaused: true } holder) holder.Resume(prms.resumeParams);
        UpdateBackgroundPosition();
    }

    private T DoOpenInstance<T>(T instance, PopupOpenData? data, PopupOpenParams prms) where T : APopup
    {
        _openedPopups.Add(instance);
        _activePopups.Remove(instance);
        _activePopups.Add(instance);
        if (SecondTopPopup is { } covered)
        {
            if (prms.closeCurrent) covered.RequestClose();
            else if (!prms.overlayCurrent) covered.Holder!.Pause(prms.pauseParams);
        }
        if (!prms.keepAtBelow) instance.Holder!.BringToForemost();
        instance.Holder!.Open(data, prms);
        UpdateBackgroundPosition();
        return instance;
    }

    private void OnHolderVisibilityChanged(PopupHolder holder, float visibility) => RefreshVisibility();

    private void RefreshVisibility()
    {
        float total = 0;
        bool covers = false;
        foreach (APopup popup in _openedPopups)
        {
            if (popup.OrNull()?.Holder is not { } holder) continue;
            total = MathF.Max(total, holder.ActualVisiblity);
            covers |= popup.baseConfig.isFullscreen && holder.ActualVisiblity >= 1;
        }
        if (total != TotalVisibility)
        {
            TotalVisibility = total;
            events.onVisibilityChanged.Invoke(total);
        }
        if (covers == IsCoveringFullscreen) return;
        IsCoveringFullscreen = covers;
        events.onFullscreenChanged.Invoke(covers);
    }

    /// <summary>Right behind the topmost popup.</summary>
    private void UpdateBackgroundPosition()
    {
        int top = 0;
        foreach (APopup popup in _activePopups)
            if (popup.OrNull()?.Holder is { } holder) top = Math.Max(top, holder.Transform.SiblingIndex);
        // The popup moves down by one where this leaves a place below it.
        foreach (PopupUnderlayBG background in this.AutoGetAndCache(ref _bgs, includeInactive: true))
            background.Transform.SiblingIndex = background.Transform.SiblingIndex < top ? top - 1 : top;
    }

    public sealed class ConfigEvents
    {
        public DesignerEvent<float> onVisibilityChanged = new();
        public DesignerEvent<bool> onFullscreenChanged = new();
    }
}
