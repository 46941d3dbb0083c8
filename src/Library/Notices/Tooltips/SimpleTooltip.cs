using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>
/// The one bubble of a scene that says something short about a point on the screen. It goes by itself, or with the next press.
/// </summary>
public sealed class SimpleTooltip : SingletonMono<SimpleTooltip>
{
    private const float PopSeconds = 0.25f, PressDelay = 0.25f;

    /// <summary>How far the bubble stays away from the sides of this object's rectangle.</summary>
    public float screenPadding = 20;

    /// <summary>The room on either side of the text.</summary>
    public float textPadding = 20;

    /// <summary>How much farther the pointer stays away from the sides.</summary>
    public float pointerPadding = 20;

    /// <summary>Moves to the point and holds the bubble.</summary>
    [Needed] public Transform positionRoot = null!;

    /// <summary>The tip of the bubble, which stands on the point.</summary>
    [Needed] public UiRect pointer = null!;

    /// <summary>Made as wide as the text needs it.</summary>
    [Needed] public UiRect textContainer = null!;

    [Needed] public BigTextSetter textSetter = null!;

    /// <summary>Null while nothing shows.</summary>
    public string? CurrentText { get; private set; }

    public bool Showing { get; private set; }

    /// <summary>In seconds of the game's time; 0 while nothing shows.</summary>
    public double ShowTime { get; private set; }

    /// <inheritdoc cref="ShowTime"/>
    public double HideTime { get; private set; }

    /// <summary>The widest that the bubble can be.</summary>
    public float maxWidth => UiRect!.Size.X - 2 * screenPadding;

    /// <param name="worldStartPosition">What the pointer points at.</param>
    /// <param name="duration">In seconds.</param>
    public void Show(string text, Vector3 worldStartPosition, float duration = 7)
    {
        Hide(false);
        CurrentText = text;
        Showing = true;
        ShowTime = FrameTime.Seconds;
        HideTime = ShowTime + duration;
        textSetter.Data = text;

        positionRoot.Position = worldStartPosition;
        positionRoot.LocalPosition = positionRoot.LocalPosition.Set(Axis.Z, 0);
        positionRoot.LocalScale = Vector3.One;
        positionRoot.Object.Active = true;
        MoveAside(textContainer, -textContainer.LocalPosition.X);
        MoveAside(pointer, -pointer.LocalPosition.X);
        textContainer.SetSize(0, MathF.Min(TextWidth + 2 * textPadding, maxWidth));
        KeepInside(textContainer, screenPadding);
        KeepInside(pointer, screenPadding + pointerPadding);
        positionRoot.TweenScale(positionRoot.LocalScale, PopSeconds).From(Vector3.Zero).Ease(Ease.OutBack).Id(this);
    }

    /// <param name="animated">Shrinks away; otherwise it is gone at once.</param>
    public void Hide(bool animated)
    {
        CurrentText = null;
        Showing = false;
        ShowTime = HideTime = 0;
        Tweens.Kill(this);
        if (animated) positionRoot.TweenScale(0, PopSeconds).Ease(Ease.InBack).Id(this).OnCompleted(Remove);
        else Remove();
    }

    protected override void OnNewSingletonInstance() => Hide(false);

    // What it points at is elsewhere then.
    protected override void OnEnabled() => this.ListenToResize(() => Hide(false));

    /// <summary>Hides the bubble when the player has been away.</summary>
    protected override void OnResumed() => Hide(false);

    protected override void OnUpdate()
    {
        if (!Showing) return;
        // The press that opened it may still be the latest.
        bool isDismissed = FrameTime.Seconds - ShowTime > PressDelay && (Input.FingerWentDown(0) || Input.Back);
        if (isDismissed || FrameTime.Seconds >= HideTime) Hide(true);
    }

    private void Remove() => positionRoot.Object.Active = false;

    private float TextWidth
    {
        get
        {
            float width = textSetter.TargetComponent is UiLabel label ? label.PreferredWidth : 100;
            return textSetter.Get<ContentSizeLimiter>() is { maxWidth: >= 0 } limiter ? MathF.Min(width, limiter.maxWidth) : width;
        }
    }

    /// <summary>Moves a rectangle back if it comes too close to a side of this object's own.</summary>
    private void KeepInside(UiRect rect, float padding)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.WorldCorners(corners);
        float left = Transform.PointFromWorld(corners[0]).X, right = Transform.PointFromWorld(corners[3]).X;
        Rect room = UiRect!.Rect;
        if (right > room.XMax - padding) MoveAside(rect, room.XMax - padding - right);
        else if (left < room.XMin + padding) MoveAside(rect, room.XMin + padding - left);
    }

    private static void MoveAside(UiRect rect, float way) => rect.LocalPosition += new Vector3(way, 0, 0);
}
