namespace Engine;

/// <summary>
/// A sprite drawn from shapes, sharp at every size. Its grid counts from the upper left corner, y downwards; later
/// shapes cover earlier ones.
/// </summary>
public sealed partial class Icon : Sprite
{
    [Body] public List<Shape> Shapes = [];

    public Icon() => Size = new(100, 100);

    public override Picture? Picture => null;

    /// <summary>Something on the grid.</summary>
    public abstract class Shape
    {
        public Color Color = Color.White;
    }
}
