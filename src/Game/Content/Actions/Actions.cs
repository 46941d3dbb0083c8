/// <summary>Something that the player has done, told to whoever counts it.</summary>
public interface IAction;

public interface IActionFilter
{
    bool AcceptAction(IAction action);
}

public interface IActionReceiver
{
    /// <summary>Records are used again: keep what they hold, not them.</summary>
    void ReceiveAction(IAction action);
}

public interface IContextAction
{
    /// <summary>Where the action happened, and to what.</summary>
    IReadOnlyList<object> Context { get; }
}

public interface IValueAction : IAction
{
    /// <summary>How much it counts.</summary>
    double ActionValue { get; }
}
