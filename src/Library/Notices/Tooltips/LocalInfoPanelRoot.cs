using Engine;

namespace KZRA.Core;

/// <summary>Names the area that the small panels below it stay within.</summary>
public sealed class LocalInfoPanelRoot : SceneComponent
{
    [Authored] private UiRect? _viewport;

    public UiRect? Viewport { get => _viewport; set => _viewport = value; }
}
