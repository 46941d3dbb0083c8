using Engine;

/// <summary>For what the player is rewarded at the moment: reports name it.</summary>
[DeclaredOnly]
public static class RewardContextual
{
    /// <summary>Holds until it is disposed.</summary>
    public sealed class RewardContextScope(string context) : IDisposable
    {
        public string Context => context;

        public void Dispose() { }
    }
}
