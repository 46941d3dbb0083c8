namespace GameFrameworkV1;

public interface IAssetContentLegacy
{
    /// <summary>What older saves call the content.</summary>
    string LegacyContentId { get; }
}
