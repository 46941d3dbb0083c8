namespace KZRA.Core.Reflection;

/// <summary>Takes the values that setters write.</summary>
public interface IBinder<in T>
{
    void Bind(T value);
}
