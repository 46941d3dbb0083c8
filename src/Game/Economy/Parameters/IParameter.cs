namespace Varrow.Idle;

/// <summary>A number of the economy by name. Many others may be made of it.</summary>
public interface IParameter
{
    event Action<IParameter> Changed;
    double Value { get; set; }
    string Name { get; set; }
    string Description { get; }
}
