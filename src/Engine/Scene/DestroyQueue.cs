namespace Engine;

/// <summary>Objects whose destruction was asked for and waits for the frame's next destroy step.</summary>
internal static class DestroyQueue
{
    [RunState] private static readonly List<EngineObject> Waiting = [];

    public static void Add(EngineObject thing) => Waiting.Add(thing);

    public static void Run()
    {
        // What is added meanwhile belongs to this step too.
        for (int i = 0; i < Waiting.Count; i++) Waiting[i].DestroyNow();
        Waiting.Clear();
    }
}
