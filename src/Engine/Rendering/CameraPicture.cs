namespace Engine;

/// <summary>What a camera sees, as a picture instead of in the window.</summary>
public sealed class CameraPicture(int width, int height) : EngineObject
{
    public int Width => width;
    public int Height => height;

    /// <summary>Red, green, blue and alpha of each pixel, from the upper left; all zero until something has drawn it.</summary>
    public byte[] Pixels { get; } = new byte[width * height * 4];

    /// <summary>Counts up with every drawing.</summary>
    public int Version { get; private set; }

    /// <summary>Says that <see cref="Pixels"/> hold a new picture.</summary>
    public void Refresh() => Version++;
}
