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
            List<(Vector2 Point, Color Color)> bands = [.. profile.Select((point, i) => (point, BandColor(i)))];
            int sides = Jitter > 0 ? Sides : Simplify(into, bands);
            Vector3[] lower = new Vector3[sides], upper = new Vector3[sides];
            for (int i = 0; i < bands.Count; i++)
            {
                (lower, upper) = (upper, lower);
                for (int side = 0; side < sides; side++) upper[side] = Corner(into, bands[i].Point, (side + 0.5f) / sides);
                if (i > 0) AddBand(into, lower, upper, bands[i].Point - bands[i - 1].Point, bands[i - 1].Color);
            }
        }

        /// <summary>Leaves out points that hardly change the shape.</summary>
        /// <returns>How many sides are enough.</returns>
        private int Simplify(MeshBuilder into, List<(Vector2 Point, Color Color)> bands)
        {
            for (int i = bands.Count - 2; i > 0; i--)
            {
                Vector2 from = bands[i - 1].Point, at = bands[i].Point - from, along = bands[i + 1].Point - from;
                bool isSeen = bands[i].Color != bands[i - 1].Color && !into.IsTooFine((along - at).Length * 2);
                if (!isSeen && into.MayStray(MathF.Abs(along.X * at.Y - along.Y * at.X) / along.Length)) bands.RemoveAt(i);
            }
            float radius = bands.Max(static band => band.Point.X);
            int sides = Sides;
            while (sides > 4 && into.MayStray(radius * (1 - MathF.Cos(MathF.PI / (sides - 1))))) sides--;
            return sides;
        }

        private protected virtual Color BandColor(int band) => Colors.Count == 0 ? Color : Colors[Math.Min(band, Colors.Count - 1)];

        private Vector3 Corner(MeshBuilder into, Vector2 point, float turn)
        {
            var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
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
            for (int side = 0; side < lower.Length; side++)
            {
                int next = (side + 1) % lower.Length;
                var (sine, cosine) = MathF.SinCos((side + 1f) / lower.Length * MathF.Tau);
                into.Quad(lower[side], lower[next], upper[next], upper[side], color, new(cosine * along.Y, -along.X, sine * along.Y));
            }
        }
    }
}
