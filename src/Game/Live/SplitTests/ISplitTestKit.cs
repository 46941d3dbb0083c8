namespace Brackwen.SplitTestV2Feature;

/// <summary>The platform's own service that puts players into groups, as this program reaches it.</summary>
public interface ISplitTestKit
{
    /// <returns>What it says of this player: the number of a group by the name of its test.</returns>
    /// <exception cref="IOException">It can't be reached.</exception>
    Task<IReadOnlyDictionary<string, string>> Fetch();
}
