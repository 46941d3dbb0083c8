/*
 * Hands its containees to ComposedSO as generated children, so binding makes this content their
 * parent. One that already has a parent makes SetParent throw.
 */
using Engine;

namespace OstrelExtra.Composition;

/// <summary>Groups contents that stand elsewhere.</summary>
public class ContainerCSO : ComposedSO
{
    public List<ComposedSO> containees = [];

    protected override IEnumerable<IComposable> GenerateChildren()
    {
        // Stricter than the base class, which only logs missing authored children and leaves them
        // out.
        if (!containees.TrueForAll(static containee => containee.Exists())) throw Failure($"{this} has null containee");
        return [.. base.GenerateChildren(), .. containees];
    }
}

/// <summary>Only groups its children.</summary>
public sealed class SimpleComposedSO : ComposedSO;
