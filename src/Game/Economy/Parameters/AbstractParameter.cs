namespace Varrow.Idle;

/// <summary>A parameter that holds its value itself.</summary>
public abstract class AbstractParameter(string name, double value) : NamedParameter(name)
{
    protected double value = value;
}
