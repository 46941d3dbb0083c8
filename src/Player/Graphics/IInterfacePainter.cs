namespace Player.Graphics;

/// <summary>Draws the interface over the world.</summary>
internal interface IInterfacePainter : IDisposable
{
    /// <param name="target">Null for the window.</param>
    void Draw(GlTarget? target);
}
