using Engine;

namespace OstrelExtra.Composition;

/// <summary>Says which actions count.</summary>
public abstract class ActionFilterCSO : AuthoredAsset, IActionFilter
{
    /// <summary>All of these must accept an action too.</summary>
    public List<ActionFilterCSO> preFilters = [];

    public bool AcceptAction(IAction action) => preFilters.TrueForAll(filter => filter.AcceptAction(action)) && SelfAcceptAction(action);

    protected abstract bool SelfAcceptAction(IAction action);
}
