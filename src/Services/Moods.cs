namespace Services;

/// <summary>How each party behaves, by the beginning of its name; well if it isn't here.</summary>
public sealed class Moods : Dictionary<string, Mood>
{
    /// <summary>What a party that has no address answers in its mood.</summary>
    internal async Task<T> Answer<T>(string party, Func<T> answer)
    {
        switch (Of(party))
        {
            case Mood.Well: return answer();
            case Mood.Silent: return await new TaskCompletionSource<T>().Task;
            default: throw new IOException($"{party} does not work.");
        }
    }

    internal Mood Of(string party) => this.FirstOrDefault(mood => party.StartsWith(mood.Key, StringComparison.Ordinal)).Value;
}
