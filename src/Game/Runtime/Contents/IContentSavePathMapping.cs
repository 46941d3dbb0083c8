using GameFrameworkV1;

namespace Brackwen;

/// <summary>Knows where older versions of the game saved the contents of a group.</summary>
public interface IContentSavePathMapping
{
    void PrepareMappings();

    /// <summary>Null if they did not know the content.</summary>
    IReadOnlyList<MappingResult>? GetMapResults(IAssetContent? targetContent);
}

/// <param name="OldKeyPath">Through the records of the save file; see <see cref="OldSaveRecords"/>.</param>
/// <param name="OldType">The class that wrote there.</param>
public sealed record MappingResult(string OldKeyPath, string OldType);
