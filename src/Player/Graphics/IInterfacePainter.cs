namespace Player.Graphics;

/// <summary>Draws the interface.</summary>
internal interface IInterfacePainter : IDisposable
{
    /// <summary>Begins to look at the interface, maybe beside the caller: nobody touches the scene until <see cref="End"/>.</summary>
    void Begin();

    /// <summary>Waits for what <see cref="Begin"/> began.</summary>
    /// <param name="patience">If it takes longer to draw, the last one stays for a frame or two.</param>
    /// <returns>Where nothing behind the interface can be seen. Null if nobody knows.</returns>
    TileSet? End(TimeSpan patience);

    /// <summary>
    /// In place of <see cref="End"/>, where the world's last picture stays for another frame. If some of it was hidden, so does the
    /// interface in front: nothing has been drawn there.
    /// </summary>
    void Hold();

    /// <summary>Lays it over a picture of the world.</summary>
    /// <param name="target">Null for the window.</param>
    void Draw(GlTarget world, GlTarget? target);
}
