namespace Player.Graphics;

/// <summary>
/// What the painters of the studio draw with: the driver takes long to make a program, and a megabyte to keep it. Each pass sets all values anew.
/// </summary>
internal sealed class StudioPrograms : IDisposable
{
    /// <summary>Draws only depths.</summary>
    public GlProgram Depths { get; } = new("world.vert", "depth.frag", "DEPTH_ONLY");

    /// <summary>Things on clear ground.</summary>
    public GlProgram Alone { get; } = new("world.vert", "world.frag", "ALONE");

    /// <summary>The shadow below a thing.</summary>
    public GlProgram Ground { get; } = new("whole.vert", "ground.frag");

    public void Dispose()
    {
        Depths.Dispose();
        Alone.Dispose();
        Ground.Dispose();
    }
}
