using Engine;

namespace OstrelExtra;

/// <summary>A button that grows under a finger. A click makes it pop once, however short it is, and sounds.</summary>
public sealed class ScaleButton : UiButton, IUpdatee
{
    /// <summary>How large it becomes.</summary>
    public float scale = 1.15f;

    /// <summary>Seconds that growing takes, and shrinking again.</summary>
    public float time = 0.1f;

    /// <summary>The size it woke up with.</summary>
    public Vector3? Scale0 { get; private set; }

    /// <summary>0 at its own size, 1 fully grown.</summary>
    public float ScaleRate { get; private set; }

    public bool IsHolding { get; private set; }

    /// <summary>Clicked, and not yet fully grown since.</summary>
    public bool IsAnimateHolding { get; private set; }

    public void SetScaleRate(float rate)
    {
        ScaleRate = rate;
        if (Scale0 is { } own) Transform.LocalScale = own * ((scale - 1) * Math.Clamp(rate, 0, 1) + 1);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!CanInteract) return;
        IsHolding = true;
        Updater.Register(this);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        IsHolding = false;
    }

    public override void OnClick(PointerEvent e)
    {
        if (!CanInteract) return;
        IsAnimateHolding = true;
        Updater.Register(this);
        base.OnClick(e);
        Surroundings.Instance.PlayButtonSound();
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (!CanInteract) IsHolding = IsAnimateHolding = false;
        float step = time > 0 ? dt / time : 1, goal = IsHolding || IsAnimateHolding ? 1 : 0;
        if (ScaleRate != goal) SetScaleRate(Math.Clamp(ScaleRate + (goal > 0 ? step : -step), 0, 1));
        if (!IsHolding && ScaleRate >= 1) IsAnimateHolding = false;
        // Most buttons rest most of the time.
        if (goal == 0 && ScaleRate == 0) Updater.Unregister(this);
    }

    protected override void OnCreated() => Scale0 = Transform.LocalScale;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Updater.Unregister(this);
        IsHolding = IsAnimateHolding = false;
        SetScaleRate(0);
    }
}
