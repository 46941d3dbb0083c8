using Engine;
using OstrelExtra.Composition;

/// <summary>What all worlds share.</summary>
[DeclaredOnly]
public sealed class UniversalCompositions : ComposedSO
{
    public UniversalActionManager? UniversalActionManager => null;

    public GamePopupCSO? GamePopups => null;
}
