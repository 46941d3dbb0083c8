using Engine;

namespace Varrow;

/// <summary>Shows sprites as large as they were made, and larger ones as large as a box.</summary>
public sealed class AdvancedPreserveAspectSprite : SceneComponent
{
    public float maxWidth = 100;
    public float maxHeight = 100;

    public void SetSprite(Sprite? sprite)
    {
        UiImage image = Get<UiImage>()!;
        (image.Sprite, image.PreserveAspect) = (sprite, true);
        if (!sprite.Exists()) return;
        UiRect!.AnchorMax = UiRect.AnchorMin;
        UiRect.SizeDelta = sprite.Size / MathF.Max(1, MathF.Max(sprite.Size.X / maxWidth, sprite.Size.Y / maxHeight));
    }
}
