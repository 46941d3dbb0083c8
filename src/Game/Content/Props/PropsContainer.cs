namespace OstrelExtra.Composition;

/// <summary>The properties of one thing.</summary>
public class PropsContainer : ComposedSO
{
    /// <summary>Those that stand elsewhere.</summary>
    public List<PropCSO> props = [];

    /// <summary>Its children count too.</summary>
    public bool includePropsInChildren = true;

    private IReadOnlyList<PropCSO>? _props;

    public IReadOnlyList<PropCSO> Props =>
        _props ??= [.. props.Concat(includePropsInChildren ? Children.OfType<PropCSO>() : []).Distinct()];
}
