namespace Engine;

public sealed partial class Model
{
    /// <summary>A part that turns about its own place. It becomes an object of its own below the one that shows the model.</summary>
    public sealed class Joint : Shape
    {
        public string Name = "";

        /// <summary>Its shapes and the joints that hang on it.</summary>
        [Body] public List<Shape> Shapes = [];

        // Only where the whole model is a rigid part of another one.
        private protected override void AddFaces(MeshBuilder into)
        {
            foreach (Shape shape in Shapes) shape.Build(into);
        }
    }
}
