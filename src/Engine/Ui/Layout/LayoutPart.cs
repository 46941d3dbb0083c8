namespace Engine;

/// <summary>A component whose values have a say in the layout.</summary>
public abstract class LayoutPart : SceneComponent
{
    /// <summary>Sets a field; a new value marks the layout.</summary>
    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        UiRect?.MarkLayout();
    }
}
