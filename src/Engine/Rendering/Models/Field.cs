namespace Engine;

public sealed partial class Model
{
    /// <summary>Open ground: wide facets whose tones run into each other.</summary>
    public sealed class Field : Shape
    {
        /// <summary>Along x and z.</summary>
        public Vector2 Size = new(10, 10);

        /// <summary>The length of a facet.</summary>
        public float Cell = 2;

        /// <summary>The tones, from one end to the other.</summary>
        public List<Color> Colors = [];

        private protected override void AddFaces(MeshBuilder into)
        {
            int columns = Math.Max((int)(Size.X / Cell), 1), rows = Math.Max((int)(Size.Y / Cell), 1);
            Vector3[] last = new Vector3[columns + 1], next = new Vector3[columns + 1];
            for (int row = 0; row <= rows; row++)
            {
                (last, next) = (next, last);
                for (int column = 0; column <= columns; column++)
                {
                    Vector2 stray = new(into.Chance(-0.25f, 0.25f), into.Chance(-0.25f, 0.25f));
                    next[column] = new((column + stray.X) * Cell - Size.X / 2, 0, (row + stray.Y) * Cell - Size.Y / 2);
                    if (row == 0 || column == 0) continue;
                    Color color = Tone(GameRandom.Noise(column * 0.31f, row * 0.31f));
                    into.Face(last[column - 1], last[column], next[column], color, Vector3.Up);
                    into.Face(last[column - 1], next[column - 1], next[column], color, Vector3.Up);
                }
            }
        }

        private Color Tone(float part)
        {
            if (Colors.Count == 0) return Color;
            // Noise seldom reaches its ends.
            float place = Math.Clamp((part - 0.5f) * 1.8f + 0.5f, 0, 1) * (Colors.Count - 1);
            int lower = Math.Min((int)place, Colors.Count - 1), upper = Math.Min(lower + 1, Colors.Count - 1);
            return Color.Lerp(Colors[lower], Colors[upper], place - lower);
        }
    }
}
