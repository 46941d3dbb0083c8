using Engine;
using OstrelExtra.Composition;

/// <summary>What all worlds share.</summary>
public sealed class UniversalCompositions : ComposedSO
{
    public UniversalActionManager? universalActionManager;

    public UniversalActionManager? UniversalActionManager => universalActionManager;

    [DeclaredOnly]
    public GamePopupCSO? GamePopups => null;
}
