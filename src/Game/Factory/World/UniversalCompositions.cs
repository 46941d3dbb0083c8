using OstrelExtra.Composition;

/// <summary>What all worlds share.</summary>
public sealed class UniversalCompositions : ComposedSO
{
    public UniversalActionManager? universalActionManager;

    public UniversalActionManager? UniversalActionManager => universalActionManager;

    public GamePopupCSO? gamePopupCSO;

    public GamePopupCSO? GamePopups => gamePopupCSO;
}
