using Engine;

namespace KZRA.Core;

public static partial class ObjectExtensions
{
    /// <summary>The part of its picture that a sprite shows, from 0 to 1; all of it for a drawing.</summary>
    public static Rect LocalTextureRect(this Sprite sprite) =>
        sprite.Picture is { } picture && sprite.Area.Width > 0 ? sprite.Area.Normalized(picture.Width, picture.Height) : new(0, 0, 1, 1);

    public static void SetAlpha(this UiGraphic graphic, float alpha) => graphic.Color = graphic.Color.WithAlpha(alpha);

    public static void SetAlpha(this SceneSprite sprite, float alpha) => sprite.Color = sprite.Color.WithAlpha(alpha);

    /// <summary>What a camera sees at a distance: lower left, upper left, upper right, lower right.</summary>
    public static Vector3[] GetWorldCorners(this SceneCamera cam, float distance) =>
        [.. new Rect(0, 0, 1, 1).GetCorners().Select(corner => cam.ViewportToWorld(new(corner.X, corner.Y, distance)))];
}
