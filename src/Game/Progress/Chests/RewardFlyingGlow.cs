using Engine;

/// <summary>The light on which a reward rises out of its chest.</summary>
public sealed class RewardFlyingGlow : SceneComponent
{
    private const float Depth = 500, RiseTime = 0.3f, GrowTime = 0.5f, FadeInTime = 0.5f, FadeOutTime = 0.25f;

    /// <summary>Moves up with the reward and fades with it.</summary>
    [Needed] public UiGroup glowContainer = null!;

    public Transform? glow;

    /// <summary>The reward is put here.</summary>
    [Needed] public Transform glowContent = null!;

    /// <summary>Shows the name of the reward.</summary>
    public UiLabel? text;

    private Vector3 _place;
    private bool _isFullyTangible;

    public Transform ContentContainer => glowContent;

    public void SetGlowTitle(string? title) => text?.Text = title ?? "";

    /// <summary>Hides the glow at once.</summary>
    public void ResetGlow()
    {
        Tweens.Kill(this);
        _isFullyTangible = false;
        glowContainer.Object.Active = false;
        glowContainer.Transform.LocalPosition = _place;
    }

    /// <param name="onCompleted">Called after this time.</param>
    public void AnimateGlow(float duration, Action onCompleted)
    {
        ResetGlow();
        FadeIn();
        FlyUpAnim(duration);
        this.Delay(duration, onCompleted);
    }

    public void FadeIn()
    {
        glowContainer.Object.Active = true;
        glowContainer.Opacity = 0;
        glowContainer.TweenOpacity(1, FadeInTime).Id(this).Link(Object).OnCompleted(() => _isFullyTangible = true);
    }

    public void FlyUpAnim(float duration)
    {
        Transform place = glowContainer.Transform;
        place.LocalPosition = _place - Vector3.Up * Depth;
        place.LocalScale = Vector3.One / 2;
        Run(place.TweenLocalMove(_place, RiseTime).Ease(Ease.OutQuad));
        Run(place.TweenScale(1, RiseTime).Ease(Ease.OutQuad));
        Run(glowContent.TweenScale(1, GrowTime).From(Vector3.One * 0.3f).Ease(Ease.OutQuad));
        if (glow is { Object.Active: true }) Run(glow.TweenScale(1, duration).From(Vector3.One * 0.8f));
    }

    /// <summary>Fades out, or vanishes if it was not quite there yet.</summary>
    public void HideGlow()
    {
        if (_isFullyTangible) FadeOut();
        else ResetGlow();
    }

    public void FadeOut()
    {
        Tweens.Kill(this);
        glowContainer.TweenOpacity(0, FadeOutTime).Id(this).Link(Object).OnCompleted(ResetGlow);
    }

    protected override void OnCreated() => _place = glowContainer.Transform.LocalPosition;

    private void Run(Tween tween) => tween.Id(this).Link(Object);
}
