using Engine;
using Selvane.Sdk;

/// <summary>Tells the publisher of numbered events until a test kills it. It says when they are safe on disk, and when he has them all.</summary>
internal static class Teller
{
    public static void Run(string folder, string address, int first, int count)
    {
        using GameRun run = new(folder: folder);
        Terms.Settle();
        SelvaneSdkRoot root = new(new() { EventQueueSize = 50 }, new() { PlatformUris = [address, address] });
        root.Start("{}").Forget();
        for (int number = first; number < first + count; number++)
        {
            root.TrackCustomEvent("example", new Dictionary<string, object?> { ["number"] = number });
            run.Frame(0.01);
        }
        Files.WriteInBackground(static () => { }).Wait();
        Console.WriteLine("kept");
        // Quick motion: he is not asked often while he fails.
        for (; root.Waiting.Count > 0; Thread.Sleep(1)) run.Frame(0.03);
        Console.WriteLine("sent");
    }
}
