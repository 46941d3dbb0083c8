using Engine;
using KZRA.Core;

namespace OstrelExtra.UI;

/// <summary>A popup of the lighter kind: its controller keeps one of each and opens it again and again.</summary>
public abstract class APopup : SceneComponent
{
    public ConfigBase baseConfig = new();

    private APopupController? _controller;
    private PopupHolder? _holder;

    public PopupInstanceInfo InstanceInfo { get; internal set; }

    public bool IsInstance => InstanceInfo.prefab.Exists();

    public PopupHolder? Holder { get => this.AutoGetParentAndCache(ref _holder, includeInactive: true); set => _holder = value; }

    protected APopupController? Controller => this.AutoGetParentAndCache(ref _controller, includeInactive: true);

    public void RequestClose(PopupCloseParams prms = default) => Controller?.Close(this, prms);

    protected internal virtual void OnOpening(PopupOpenData? data, PopupOpenParams prms) { }
    protected internal virtual void OnOpened(PopupOpenData? data, PopupOpenParams prms) { }
    protected internal virtual void OnPausing(PopupPauseParams prms) { }
    protected internal virtual void OnPaused(PopupPauseParams prms) { }
    protected internal virtual void OnResuming(PopupResumeParams prms) { }
    protected internal virtual void OnResumed(PopupResumeParams prms) { }
    protected internal virtual void OnClosing(PopupCloseParams prms) { }
    protected internal virtual void OnClosed(PopupCloseParams prms) { }

    public sealed class ConfigBase
    {
        /// <summary>The popup hides all that lies behind.</summary>
        public bool isFullscreen;
    }
}
