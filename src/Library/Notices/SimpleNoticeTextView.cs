using System.Collections;
using Engine;
using KZRA.Core;
using Varrow;

/// <summary>Shows a notice: it rises and grows, stays readable, and fades.</summary>
public sealed class SimpleNoticeTextView : LifeCycleView<SimpleNoticeText>
{
    // The parts of the time at which it is fully there, and at which it begins to go.
    private const float ShownAt = 0.35f, FadesAt = 0.85f;

    /// <summary>How small it begins.</summary>
    public float minScale = 0.35f;

    /// <summary>How high it rises.</summary>
    public float yMax = 200;
    public UiGroup? canvasGroup;

    /// <summary>What moves, within the view.</summary>
    public Transform? animationRoot;

    private Action? _onCompleteQueued;
    private Routine? _animation;

    public bool IsAnimating { get; private set; }

    public override void Setup(SimpleNoticeText data)
    {
        base.Setup(data);
        if (data.StartPosition is { } position) Transform.Position = position;
    }

    /// <param name="onComplete">Called once, at the end or when the view is hidden before.</param>
    public void Animate(Action? onComplete)
    {
        if (IsAnimating) Logger.Error<SimpleNoticeTextView>(this, "{0} already animating", this);
        StopRoutine(_animation);
        _onCompleteQueued = onComplete;
        _animation = StartRoutine(Animation());
    }

    protected override void OnDisabled() => Complete();

    private IEnumerator Animation()
    {
        IsAnimating = true;
        float duration = Data?.AnimationDuration ?? SimpleNoticeText.DefaultAnimationDuration;
        for (double time = 0; time < duration; time += FrameTime.Step)
        {
            Show((float)time / duration);
            yield return null;
        }
        Complete();
    }

    private void Show(float part)
    {
        float way = MathF.Pow(part, 0.25f);
        animationRoot?.LocalPosition = new(0, way * yMax, 0);
        animationRoot?.LocalScale = Vector3.One * float.Lerp(minScale, 1, way);
        canvasGroup?.Opacity = part < ShownAt ? part / ShownAt : MathUtils.Map(FadesAt, 1, part, 1, 0);
    }

    private void Complete()
    {
        IsAnimating = false;
        Action? onComplete = _onCompleteQueued;
        _onCompleteQueued = null;
        onComplete?.Invoke();
    }
}
