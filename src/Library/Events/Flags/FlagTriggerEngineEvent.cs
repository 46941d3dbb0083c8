using Engine;

namespace KZRA.Core;

/// <summary>Makes a designer event of what a flag trigger announces.</summary>
public sealed class FlagTriggerEngineEvent : SceneComponent
{
    public FlagListener? listener;
    public Features features;
    public DesignerEvent? onHeard;

    private int _enableFrame;

    [Flags]
    public enum Features
    {
        /// <summary>Leaves out what is announced while the object is being switched on.</summary>
        SkipEnableFrame = 1,
    }

    protected override void OnEnabled()
    {
        if (listener == null) return;
        listener.OnHeard += Hear;
        listener.Listen();
        this.EndWith(() =>
        {
            listener.OnHeard -= Hear;
            listener.UnListen();
        });
        _enableFrame = FrameTime.Frame;
    }

    private void Hear(IListener heard)
    {
        if ((features & Features.SkipEnableFrame) != 0 && FrameTime.Frame == _enableFrame) return;
        onHeard?.Invoke();
    }
}
