/*
 * Lets callers ask which content type a receiver takes.
 */
namespace OstrelExtra.Composition;

public interface IComposableReceiver
{
    Type GetComposableDataType();
}
