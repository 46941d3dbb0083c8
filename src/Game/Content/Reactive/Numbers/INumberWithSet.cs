/*
 * Adds to an observable number a way to set it.
 */
namespace GameFrameworkV1;

public interface INumberWithSet : INumber
{
    void SetValue(double d);
}
