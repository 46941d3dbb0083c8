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

        private protected override void AddFaces(MeshBuilder into)
        {
            if (Places.Count == 0) Add(into, default, 0, 1);
            foreach (Vector4 place in Places) Add(into, new(place.X, 0, place.Y), place.Z, place.W);
        }

        private void Add(MeshBuilder into, Vector3 at, float turn, float size)
        {
            if (Model is not { } model) return;
            Matrix4 outer = into.Place;
            (float vary, Color tint) = (into.Vary, into.Tint);
            float around = into.ModelScale;
            into.Place = outer * Matrix4.Place(at, Quaternion.Euler(0, turn, 0), Vector3.One * (size * Scale * model.Scale / around));
            (into.Vary, into.Tint, into.ModelScale) = (model.Vary, tint * Color, model.Scale);
            foreach (Shape shape in model.Shapes) shape.Build(into);
            into.Place = outer;
            (into.Vary, into.Tint, into.ModelScale) = (vary, tint, around);
        }
    }
}
