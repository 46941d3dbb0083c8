public interface IValueAction : IAction
{
    /// <summary>How much it counts.</summary>
    double ActionValue { get; }
}
