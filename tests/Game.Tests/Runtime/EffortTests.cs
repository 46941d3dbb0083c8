using System.Xml;
using Engine;
using Player;

namespace Game.Tests.Runtime;

/// <summary>
/// Players notice a slow start and a long frame. A clock tells little on a busy computer, but what takes long makes much, and needs more of the
/// processor than other work beside it. Whoever really needs more raises the numbers.
/// </summary>
public sealed class EffortTests
{
    /// <summary>A minute. In a shorter time it is chance how often the game saves, and each time makes much.</summary>
    private const int Frames = 3600;

    private static readonly DateTime Morning = new(2030, 5, 21, 9, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Neither_the_start_nor_a_frame_takes_more_than_it_needs()
    {
        using PlayerRun player = new();
        player.Keep(21);
        // What the process learns once, such as the members of classes, counts for nobody.
        Start();
        long made = 0;
        double reading = Least(ReadAll), starting = Least(() => made = Made(Start));
        int objects = new SceneObject("last").InstanceId;

        // Until all popups are made.
        player.Play(100);
        long all = 0, most = 0;
        for (int i = 0; i < Frames; i++)
        {
            long frame = Made(() => player.Run.Frame(1 / 60.0));
            (all, most) = (all + frame, Math.Max(most, frame));
        }
        // Processors differ in what they are good at.
        Assert.InRange(starting / reading, 0, 40);
        Assert.InRange(made, 0, 160_000_000);
        Assert.InRange(objects, 0, 100_000);
        Assert.InRange(all / Frames, 0, 6_500);
        Assert.InRange(most, 0, 3_000_000);

        void Start()
        {
            player.Start(Morning);
            player.Until(static () => !LoadUIStatics.IsLoadingMain);
        }
    }

    /// <summary>Work of another kind, to compare with: all content files as plain XML.</summary>
    private static void ReadAll()
    {
        foreach (string file in ContentFolder.Files)
        {
            using XmlReader reader = XmlReader.Create(ContentFolder.PlaceOf(file + ".xml"));
            while (reader.Read()) { }
        }
    }

    /// <summary>The processor's seconds, when the least came between.</summary>
    private static double Least(Action act) => Enumerable.Range(0, 3).Min(_ =>
    {
        double before = SleeplessClock.Worked;
        act();
        return SleeplessClock.Worked - before;
    });

    /// <summary>The bytes of all that is made.</summary>
    private static long Made(Action act)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        act();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
