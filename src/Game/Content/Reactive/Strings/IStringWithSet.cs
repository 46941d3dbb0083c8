/*
 * Adds to an observable text a way to set it.
 */
namespace GameFrameworkV1;

public interface IStringWithSet : IString
{
    void SetValue(string? s);
}
