namespace OstrelExtra.Composition;

/// <summary>The properties of one thing.</summary>
public class PropsContainer : ComposedSO
{
    /// <summary>Properties that are not written as children here.</summary>
    public List<PropCSO> props = [];

    /// <summary>Properties among the children belong to it too.</summary>
    public bool includePropsInChildren = true;

    private IReadOnlyList<PropCSO>? _props;

    public IReadOnlyList<PropCSO> Props =>
        _props ??= [.. props.Concat(includePropsInChildren ? Children.OfType<PropCSO>() : []).Distinct()];
}
