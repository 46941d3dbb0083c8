using Engine;

/// <summary>A short text that is shown for a moment, such as "Lucky seven". It can be queued again.</summary>
public sealed class SimpleNoticeText
{
    public const float DefaultAnimationDuration = 1.25f;

    public string Text { get; set; } = "";

    /// <summary>The pictures that the text may name.</summary>
    public Sheet? SpriteAsset { get; set; }

    /// <summary>Where in the world it is shown. Queued without one, it gets the place of the queue.</summary>
    public Vector3? StartPosition { get; set; }
    public float? OverrideDuration { get; set; }
    public float? OverrideAnimationSpeed { get; set; }

    public float AnimationDuration => (OverrideDuration ?? DefaultAnimationDuration) / (OverrideAnimationSpeed ?? 1);
}
