namespace OstrelExtra.Composition;

public interface IComposableReceiver
{
    /// <summary>What it can show; null for views of something else.</summary>
    Type? GetComposableDataType();
}
