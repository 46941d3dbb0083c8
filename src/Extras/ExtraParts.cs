namespace Extras;

/// <summary>What authors can use besides, and the game doesn't yet.</summary>
public static class ExtraParts
{
    /// <summary>Makes it known to engine and library, once these know the game. Once is enough for the process.</summary>
    public static void Register() => Surroundings.Instance.Add(typeof(ExtraParts).Assembly);
}
