namespace Engine;

public sealed partial class Model
{
    /// <summary>An outline turned about the upright axis: domes, cones, wheels, logs.</summary>
    public class Lathe : Shape
    {
        /// <summary>Radius and height, from below upwards.</summary>
        [Body] public List<Vector2> Profile = [];

        public int Sides = 12;

        /// <summary>How far corners stray, as part of the radius.</summary>
        public float Jitter;

        /// <summary>Colours of the bands between the points, from below; the last one holds for the rest.</summary>
        public List<Color> Colors = [];

        private protected override void AddFaces(MeshBuilder into) => AddBands(into, Profile);

        private protected void AddBands(MeshBuilder into, IReadOnlyList<Vector2> profile)
        {
            Vector3[] lower = new Vector3[Sides], upper = new Vector3[Sides];
            for (int i = 0; i < profile.Count; i++)
            {
                (lower, upper) = (upper, lower);
                for (int side = 0; side < Sides; side++) upper[side] = Corner(into, profile[i], side);
                if (i > 0) AddBand(into, lower, upper, profile[i] - profile[i - 1], BandColor(i - 1));
            }
        }

        private protected virtual Color BandColor(int band) => Colors.Count == 0 ? Color : Colors[Math.Min(band, Colors.Count - 1)];

        private Vector3 Corner(MeshBuilder into, Vector2 point, int side)
        {
            var (sine, cosine) = MathF.SinCos((side + 0.5f) / Sides * MathF.Tau);
            float radius = point.X, height = point.Y;
            if (Jitter > 0 && radius > 0)
            {
                height += into.Chance(-Jitter, Jitter) * radius / 2;
                radius *= 1 + into.Chance(-Jitter, Jitter);
            }
            return new(cosine * radius, height, sine * radius);
        }

        private void AddBand(MeshBuilder into, Vector3[] lower, Vector3[] upper, Vector2 along, Color color)
        {
            for (int side = 0; side < Sides; side++)
            {
                int next = (side + 1) % Sides;
                var (sine, cosine) = MathF.SinCos((side + 1f) / Sides * MathF.Tau);
                into.Quad(lower[side], lower[next], upper[next], upper[side], color, new(cosine * along.Y, -along.X, sine * along.Y));
            }
        }
    }
}
