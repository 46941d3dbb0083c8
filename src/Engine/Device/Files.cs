namespace Engine;

/// <summary>Where the game keeps its files. A run that was given no folder, as in tests, has an empty one that goes with it.</summary>
public static class Files
{
    /// <summary>The folder for what must last.</summary>
    [DeclaredOnly]
    public static string Persistent => "";

    /// <summary>The folder for what can be made anew.</summary>
    [DeclaredOnly]
    public static string Temporary => "";

    /// <summary>Replaces a file at once and as a whole: whatever happens, either the old or the new one is there.</summary>
    [DeclaredOnly]
    public static void Write(string path, ReadOnlySpan<byte> bytes) { }

    /// <summary>Does some writing on another thread, after what was given here before. The program does not end without it.</summary>
    [DeclaredOnly]
    public static Task WriteInBackground(Action write) => Task.CompletedTask;
}
