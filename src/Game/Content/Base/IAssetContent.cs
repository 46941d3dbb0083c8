namespace GameFrameworkV1;

public interface IAssetContent
{
    /// <summary>By it the domain finds the content, and its save record bears it.</summary>
    string GlobalContentId { get; }
}
