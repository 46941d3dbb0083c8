namespace Engine;

/// <summary>
/// A component that takes part in the layout. It is called from the root down, each time after its parent has placed
/// the rectangle, and may resize its own without marking the layout anew. All widths are settled before the heights.
/// </summary>
public interface ILayoutStep
{
    void LayoutWidth();
    void LayoutHeight();
}
