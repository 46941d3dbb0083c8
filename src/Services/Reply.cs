using Varrow.Server;

namespace Services;

/// <summary>What a part of the game's server says to a question: a result, or why there is none.</summary>
internal sealed record Reply(Dictionary<string, object?>? Result, ErrorCode Error = default)
{
    /// <summary>It was done, and there is nothing to tell.</summary>
    public static Reply Done => new([]);

    public static implicit operator Reply(ErrorCode error) => new(null, error);
}
