using Engine;

namespace KZRA.Core;

/// <summary>Names the area that the small panels below it stay within.</summary>
public sealed class LocalInfoPanelRoot : SceneComponent
{
    [field: Authored] public UiRect? Viewport { get; set; }
}
