using Engine;

namespace OstrelExtra.Composition;

public abstract class ColorCSO : ValueCSO<Color>
{
    /// <summary>How red it is.</summary>
    public override double NumberValue => Value.R;
}
