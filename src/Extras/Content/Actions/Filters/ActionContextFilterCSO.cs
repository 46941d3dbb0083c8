using Engine;

namespace OstrelExtra.Composition;

/// <summary>Accepts what happened in certain worlds, or to certain machines and managers.</summary>
public sealed class ActionContextFilterCSO : ActionFilterCSO
{
    /// <summary>Refuses what happens nowhere in particular.</summary>
    public bool blockNonContextActions;

    /// <summary>Whether one of them is enough.</summary>
    public ActionFilterMode contextFilterMode;

    /// <summary>The worlds, machines and so on. Without any, everything is accepted.</summary>
    public List<EngineObject> contexts = [];

    public enum ActionFilterMode
    {
        All = 0,
        Any = 1,
    }

    protected override bool SelfAcceptAction(IAction action)
    {
        if (action is not IContextAction { Context: var context }) return !blockNonContextActions;
        if (contexts.Count == 0) return true;
        return contextFilterMode == ActionFilterMode.Any ? contexts.Exists(context.Contains) : contexts.TrueForAll(context.Contains);
    }
}
