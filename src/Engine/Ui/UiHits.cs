namespace Engine;

/// <summary>What a finger on the screen touches.</summary>
public static class UiHits
{
    /// <summary>Adds all graphics at a screen point that stop fingers, from front to back.</summary>
    [DeclaredOnly]
    public static void Find(Vector2 screenPoint, List<UiGraphic> into) { }
}
