namespace Engine;

public sealed partial class Icon
{
    public sealed class Circle : Shape
    {
        /// <summary>The middle.</summary>
        public Vector2 At;
        public float Radius;

        /// <summary>Above 0 only a ring of this width is drawn.</summary>
        public float Width;
    }

    public sealed class Box : Shape
    {
        /// <summary>The upper left corner.</summary>
        public Vector2 At;
        public Vector2 Size;
        public float Radius;

        /// <summary>Degrees, clockwise about the middle of the grid.</summary>
        public float Turn;
    }

    public sealed class Polygon : Shape
    {
        [Body] public List<Vector2> Points = [];
    }

    public sealed class Line : Shape
    {
        [Body] public List<Vector2> Points = [];
        public float Width = 4;
    }

    /// <summary>An outline in the notation of SVG paths.</summary>
    public sealed class Path : Shape
    {
        public string D = "";

        /// <summary>Above 0 the path is a line of this width.</summary>
        public float Width;

        /// <inheritdoc cref="Box.Turn"/>
        public float Turn;
    }

    /// <summary>
    /// A model's box as the game's camera and sun show it. 0 0 0 is the middle of the grid, x runs to the upper right, y up,
    /// z to the upper left. With one side 0 it is a single face.
    /// </summary>
    public sealed class Block : Shape
    {
        /// <summary>The middle of the underside.</summary>
        public Vector3 At;
        public Vector3 Size;
    }
}
