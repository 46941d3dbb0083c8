/*
 * Turns a number into text; NumberString replaces a null result.
 */
namespace GameFrameworkV1;

public interface INumberFormatter
{
    string? Format(double value);
}
