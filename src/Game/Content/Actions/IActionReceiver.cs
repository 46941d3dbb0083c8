public interface IActionReceiver
{
    /// <summary>Records are used again: keep what they hold, not them.</summary>
    void ReceiveAction(IAction action);
}
