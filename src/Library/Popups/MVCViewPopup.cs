using Engine;
using KZRA.Core.MVC;

namespace Varrow;

/// <summary>A popup that leaves everything to one view, which shows the data it was opened with.</summary>
public abstract class MVCViewPopup<TViewData> : Popup
{
    [field: Authored] public View<TViewData>? View { get; }

    /// <summary>Stays until the popup is gone from the screen.</summary>
    public TViewData? ViewData { get; private set; }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        ViewData = data is TViewData fitting ? fitting : default;
        if (data is TViewData) View?.Setup(ViewData);
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        if (View is { HasBeenSetup: true }) View.TearDown();
        if (ShouldDisposeDataOnDismissed()) (ViewData as IDisposable)?.Dispose();
        ViewData = default;
    }

    protected virtual bool ShouldDisposeDataOnDismissed() => false;
}
