using Engine;

namespace Player.Graphics;

/// <summary>What the last touch of every colour depends on: its place in the picture, and what the player has chosen.</summary>
internal readonly record struct Finish(Vector2Int Size, Box Spot, float SpotStrength)
{
    public static Finish Now(SceneCamera camera, Vector2Int size) => new(size, Spotlight.Target, camera == Spotlight.Camera ? Spotlight.Strength : 0);

    public void Set(GlProgram program)
    {
        program.Set("view", Size.X, Size.Y);
        program.Set("spot", Spot.Center.X, Spot.Center.Z, Spot.Extents.X, Spot.Extents.Z);
        program.Set("spotStrength", SpotStrength);
    }
}
