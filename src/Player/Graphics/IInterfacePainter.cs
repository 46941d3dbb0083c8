namespace Player.Graphics;

/// <summary>Draws the interface over the world.</summary>
internal interface IInterfacePainter : IDisposable
{
    /// <summary>Looks at the interface, once before it is drawn, and tells where nothing behind it can be seen. Null if nobody knows.</summary>
    TileSet? FindHidden();

    /// <param name="target">Null for the window.</param>
    void Draw(GlTarget? target);
}
