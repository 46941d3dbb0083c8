using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>A number of the economy by name. Many others may be made of it.</summary>
public interface IParameter : INumber
{
    new double Value { get; set; }
    string Name { get; set; }
    string Description { get; }
}
