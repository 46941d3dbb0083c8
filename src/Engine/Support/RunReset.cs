namespace Engine;

/// <summary>
/// Statics that hold the state of a run register here how to return to their first value. A registration is for the
/// process, since static initialisers run only once.
/// </summary>
public static class RunReset
{
    private static readonly List<Action> Resets = [];

    public static void Register(Action reset)
    {
        lock (Resets) Resets.Add(reset);
    }

    internal static void Run()
    {
        Action[] resets;
        lock (Resets) resets = [.. Resets];
        foreach (Action reset in resets) reset();
    }
}
