namespace OstrelExtra;

[Flags]
public enum TransformProperty
{
    Position = 1,
    Rotation = 2,
    Scale = 4,
}

public static class TransformPropertyExt
{
    public static bool IsAll(this TransformProperty prop) =>
        prop.Contains(TransformProperty.Position | TransformProperty.Rotation | TransformProperty.Scale);

    /// <summary>All flags of the second are in the first.</summary>
    public static bool Contains(this TransformProperty prop, TransformProperty prop2) => (prop & prop2) == prop2;
}
