namespace Player.Graphics;

/// <summary>There is no picture on this machine; the message tells the player why and what helps.</summary>
internal sealed class GraphicsException(string message) : Exception(message);
