namespace OstrelExtra.Composition;

/// <summary>Only groups its children.</summary>
public sealed class SimpleComposedSO : ComposedSO
{
    protected override bool DoHasPersistentData => false;
}
