using Engine;

namespace OstrelExtra.Composition;

public abstract class ObjectCSO<T> : ValueCSO<T?> where T : EngineObject
{
    /// <summary>1 if there is one.</summary>
    public override double NumberValue => Value.Exists() ? 1 : 0;
}
