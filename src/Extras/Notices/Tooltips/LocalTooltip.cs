/*
 * Pops a panel up by growing it and takes it away by shrinking it. It listens for presses by
 * registering for updates only from Show until a hide, so a hidden panel costs no polling.
 * Enabling the component hides the panel at once, which also sets the small scale from which the
 * first Show grows.
 */
using Engine;

namespace OstrelExtra;

/// <summary>A panel of one screen that pops up when asked and goes with the next press anywhere.</summary>
public sealed class LocalTooltip : SceneComponent, IUpdatee
{
    private const float PopSeconds = 0.25f, HiddenScale = 0.01f;

    public Transform? root;
    public bool hideOnScreenTap = true;
    public DesignerEvent onShow = new();

    private int _showFrame;

    public Transform? Root => root;

    public bool IsShowing { get; private set; }

    public void Show()
    {
        if (!IsOn || IsShowing) return;
        IsShowing = true;
        _showFrame = FrameTime.Frame;
        if (root.Exists())
        {
            // A shrinking tween still under way would switch the panel off at its end, even though
            // it was opened again.
            Tweens.Kill(root);
            root.Object.Active = true;
            root.TweenScale(1, PopSeconds).Ease(Ease.OutBack);
        }
        Updater.Register(this);
        onShow.Invoke();
    }

    public void Hide()
    {
        if (!IsOn)
        {
            HideImmediate();
            return;
        }
        if (!IsShowing) return;
        // Cleared before the shrinking ends, so Show may be called meanwhile and grows the panel
        // from the scale it has reached.
        IsShowing = false;
        Updater.Unregister(this);
        if (!root.Exists()) return;
        Tweens.Kill(root);
        root.TweenScale(HiddenScale, PopSeconds).OnCompleted(() => root.Object.Active = false);
    }

    public void HideImmediate()
    {
        IsShowing = false;
        Updater.Unregister(this);
        if (!root.Exists()) return;
        Tweens.Kill(root);
        root.Object.Active = false;
        root.LocalScale = Vector3.One * HiddenScale;
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        // A quick tap that opens it goes down in the same frame.
        if (hideOnScreenTap && FrameTime.Frame != _showFrame && Input.FingerWentDown()) Hide();
    }

    protected override void OnEnabled() => HideImmediate();
}
