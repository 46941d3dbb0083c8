using Engine;

namespace OstrelExtra.Composition;

/// <summary>Says which actions count.</summary>
public abstract class ActionFilterCSO : AuthoredAsset, IActionFilter
{
    /// <summary>All of these must accept an action too.</summary>
    public List<ActionFilterCSO> preFilters = [];

    /// <summary>Asked for every coin: it leaves no garbage.</summary>
    public bool AcceptAction(IAction action)
    {
        foreach (ActionFilterCSO filter in preFilters)
            if (!filter.AcceptAction(action)) return false;
        return SelfAcceptAction(action);
    }

    protected abstract bool SelfAcceptAction(IAction action);
}
