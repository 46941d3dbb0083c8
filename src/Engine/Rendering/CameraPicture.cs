namespace Engine;

/// <summary>One figure as a camera sees it, on clear ground, to be shown in the interface. It moves there as it does in its scene.</summary>
/// <param name="figure">Only what hangs below it is in the picture.</param>
public sealed class CameraPicture(SceneObject figure, int width, int height) : EngineObject
{
    public SceneObject Figure => figure;

    /// <summary>Clear until something has drawn it.</summary>
    public Picture Picture { get; } = new(width, height);

    /// <inheritdoc cref="ModelSprite.Light"/>
    public float Light { get; set; }
}
