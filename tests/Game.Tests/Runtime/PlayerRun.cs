using Drawing;
using Engine;
using Services;

namespace Game.Tests.Runtime;

/// <summary>A computer on which somebody plays as a stranger would, with nothing but fingers.</summary>
internal sealed class PlayerRun : IDisposable
{
    private readonly string _folder = TestFolder.New();

    private GameRun? _run;

    public GameRun Run => _run!;

    /// <summary>All that the game and its servers keep.</summary>
    public IEnumerable<string> FilePaths => DiskState.Find(_folder).Select(static file => file.FullName);

    private string Published => Path.Combine(_folder, "published");

    /// <summary>How the outside parties behave.</summary>
    public Moods Moods { get; private set; } = [];

    public void Dispose() => _run?.Dispose();

    /// <summary>Before the first start: somebody has played here for so many days, since 1 May 2030.</summary>
    public void Keep(int day) => KeptProgress.Open($"day{day}", Path.Combine(_folder, "game"));

    /// <summary>What the publisher says of this player from the next start on.</summary>
    public void Publish(string name, string value)
    {
        Directory.CreateDirectory(Published);
        File.WriteAllText(Path.Combine(Published, name), value);
    }

    /// <summary>Closes the game if it runs, and opens it.</summary>
    public void Start(DateTime now, string scene = "launcher")
    {
        Open(now, scene);
        Until(() => GameplayStatics.StartupFinished);
    }

    /// <summary>Goes no further than the launcher's first frame.</summary>
    public void Open(DateTime now, string scene = "launcher")
    {
        _run?.Dispose();
        DrawingSide.Install();
        if (Directory.Exists(Published))
        {
            string launcher = File.ReadAllText(ContentFolder.PlaceOf("scenes/launcher.xml"));
            ContentFolder.Put("scenes/launcher.xml", launcher.Replace("<MeridelSDKRootObject", $"<MeridelSDKRootObject overrideAddress=\"{Published}\""));
        }
        _run = new(folder: Path.Combine(_folder, "game"));
        WallClock.UtcNow = now;
        Moods = OutsideParties.Install(Path.Combine(_folder, "servers"));
        Scenes.Load(scene);
    }

    /// <summary>The player has learnt everything: nothing else keeps them from playing.</summary>
    public static void EndLessons()
    {
        foreach (TutorialStep step in TutorialManager.Instance!.Steps) step.ForceComplete();
    }

    /// <summary>Meanwhile the player agrees to the terms, if asked.</summary>
    public void Until(Func<bool> isReached) => Run.Until(() =>
    {
        if (LauncherPopupController.Instance is { Container.Current: GdprPopup terms }) Agree(terms);
        return isReached();
    });

    /// <summary>Ends the program as an empty battery does. The next start goes on from what was on disk just now.</summary>
    public void Kill()
    {
        DiskState? left;
        while ((left = ReadDisk()) == null) Thread.Sleep(1);
        Kill(left);
    }

    /// <param name="left">The program ended earlier, when this was on disk.</param>
    public void Kill(DiskState left)
    {
        Run.Dispose();
        left.Restore();
    }

    /// <summary>From any thread.</summary>
    public DiskState? ReadDisk() => DiskState.TryRead(_folder);

    public void Play(double seconds) => Run.Play(seconds);

    /// <summary>Sees an advertisement to its end.</summary>
    public void WatchFilm()
    {
        Until(static () => Scenes.FindComponent<Commercial>() != null);
        Play(5.5);
        Press(Scenes.FindComponent<Commercial>()!, "over");
    }

    public void Press(SceneComponent part, string button)
    {
        RawInput.Click(KZRA.Core.TransformExtensions.FindDeep(part.Transform, button)!.Object);
        Play(0.5);
    }

    private void Agree(GdprPopup terms)
    {
        terms.ToS_Agreed = terms.Iam16 = true;
        Press(terms, "answer");
    }
}
