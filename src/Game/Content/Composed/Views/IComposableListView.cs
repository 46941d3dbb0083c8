/*
 * Takes a whole sequence at once; it may be null or contain nulls.
 */
namespace OstrelExtra.Composition;

/// <summary>Shows several contents.</summary>
public interface IComposableListView : IComposableReceiver
{
    void SetupComposable(IEnumerable<IComposable?>? cs);
    void TearDownComposable();
}
