namespace Engine;

/// <summary>Is told which part of the interface its mask leaves visible.</summary>
public interface IClipped
{
    /// <summary>
    /// In every frame after the layout, in the root canvas' space. An empty rectangle hides everything; null comes
    /// once, when the mask is switched off.
    /// </summary>
    void Clip(Rect? visible);
}

/// <summary>Cuts off what sticks out of its rectangle; outside it nothing is hit.</summary>
public sealed class UiMask : SceneComponent
{
    [Authored] private Vector4 _padding;

    /// <summary>By how much the visible part is smaller: left, bottom, right, top.</summary>
    public Vector4 Padding { get => _padding; set => _padding = value; }

    /// <summary>The visible part in the rectangle's own space.</summary>
    [DeclaredOnly]
    public Rect Area => default;

    /// <summary>What this mask and those above it leave visible, in the root canvas' space.</summary>
    [DeclaredOnly]
    public Rect Clip => default;

    [DeclaredOnly]
    public void Register(IClipped item) { }

    [DeclaredOnly]
    public void Unregister(IClipped item) { }
}
