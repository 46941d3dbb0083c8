namespace KZRA.Core.Reflection;

/// <summary>Has a value that setters can ask for.</summary>
public interface IValueProvider<out T>
{
    T GetValue();
}
