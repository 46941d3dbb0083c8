public interface IContextAction
{
    /// <summary>Where it happened, and to what.</summary>
    IReadOnlyList<object> Context { get; }
}
