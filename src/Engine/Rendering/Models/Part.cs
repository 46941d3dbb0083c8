namespace Engine;

public sealed partial class Model
{
    /// <summary>Another model as a rigid part of this one, in its own size. Its colours are multiplied by that of the part.</summary>
    public sealed class Part : Shape
    {
        public Model? Model;

        /// <summary>Grows the part.</summary>
        public float Scale = 1;

        /// <summary>If given, one stands at each: x, z, degrees about the upright axis, size.</summary>
        [Body] public List<Vector4> Places = [];

        /// <summary>There are so many places that one mesh is drawn at all of them, instead of being part of a huge one.</summary>
        internal bool IsCrowd => Model != null && Places.Count >= 20;

        /// <summary>Where the model's mesh stands in a model of some scale.</summary>
        internal Matrix4[] Copies(float scale)
        {
            Matrix4 outer = Matrix4.Scale(Vector3.One * scale) * Matrix4.Place(At, Quaternion.Euler(Turn), Vector3.One);
            return [.. Places.Select(p => outer * Place(p, Scale / scale))];
        }

        private protected override void AddFaces(MeshBuilder into)
        {
            if (Places.Count == 0) Add(into, new(0, 0, 0, 1));
            foreach (Vector4 place in Places) Add(into, place);
        }

        private static Matrix4 Place(Vector4 at, float scale) =>
            Matrix4.Place(new(at.X, 0, at.Y), Quaternion.Euler(0, at.Z, 0), Vector3.One * (at.W * scale));

        private void Add(MeshBuilder into, Vector4 at)
        {
            if (Model is not { } model) return;
            Matrix4 outer = into.Place;
            (float vary, Color tint) = (into.Vary, into.Tint);
            (float around, float snow) = (into.ModelScale, into.Snow);
            into.Place = outer * Place(at, Scale * model.Scale / around);
            (into.Vary, into.Tint, into.ModelScale, into.Snow) = (model.Vary, tint * Color, model.Scale, Math.Max(model.Snow, snow));
            foreach (Shape shape in model.Shapes) shape.Build(into);
            into.Place = outer;
            (into.Vary, into.Tint, into.ModelScale, into.Snow) = (vary, tint, around, snow);
        }
    }
}
