namespace Engine;

/// <summary>Tweens of the interface.</summary>
public static class UiTweens
{
    public static Tween<Vector2> TweenAnchored(this UiRect rect, Vector2 to, float duration) =>
        new(Mixing.Points, () => rect.AnchoredPosition, p => rect.AnchoredPosition = p, to, duration) { Target = rect };

    /// <summary>Changes the colour's alpha only.</summary>
    public static Tween<float> TweenOpacity(this UiGraphic graphic, float to, float duration) =>
        new(Mixing.Numbers, () => graphic.Color.A, a => graphic.Color = graphic.Color.WithAlpha(a), to, duration) { Target = graphic };

    public static Tween<float> TweenOpacity(this UiGroup group, float to, float duration) =>
        new(Mixing.Numbers, () => group.Opacity, o => group.Opacity = o, to, duration) { Target = group };

    /// <param name="to">As <see cref="UiScroll.Position"/> counts.</param>
    public static Tween<Vector2> TweenPosition(this UiScroll scroll, Vector2 to, float duration) =>
        new(Mixing.Points, () => scroll.Position, p => scroll.Position = p, to, duration) { Target = scroll };
}
