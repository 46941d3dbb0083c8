namespace Player.Graphics;

/// <summary>Draws the interface.</summary>
internal interface IInterfacePainter : IDisposable
{
    /// <summary>Begins to look at the interface, maybe beside the caller: nobody touches the scene until <see cref="FindHidden"/>.</summary>
    void Begin();

    /// <summary>Tells where nothing behind the interface can be seen. Null if nobody knows.</summary>
    /// <param name="patience">If it takes longer to draw, the last one stays for a frame or two.</param>
    TileSet? FindHidden(TimeSpan patience);

    /// <summary>
    /// In place of <see cref="FindHidden"/>, where the world's last picture stays for another frame. If some of it was hidden, so does the
    /// interface in front: nothing has been drawn there.
    /// </summary>
    void Hold();

    /// <summary>Lays it over a picture of the world.</summary>
    /// <param name="target">Null for the window.</param>
    void Draw(GlTarget world, GlTarget? target);
}
