namespace OstrelExtra.Composition;

/// <summary>Shows a content whose class is known only when the game runs.</summary>
public interface IComposableView : IComposableReceiver
{
    void SetupComposable(IComposable? c);
    void TearDownComposable();
}
