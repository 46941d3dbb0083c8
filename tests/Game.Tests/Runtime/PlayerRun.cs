using Drawing;
using Engine;
using Services;

namespace Game.Tests.Runtime;

/// <summary>A computer on which somebody plays as a stranger would, with nothing but fingers.</summary>
internal sealed class PlayerRun : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("player-").FullName;

    public GameRun? Run { get; private set; }

    /// <summary>How the outside parties behave.</summary>
    public Moods Moods { get; private set; } = [];

    public void Dispose()
    {
        Run?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Closes the game if it runs, and opens it.</summary>
    public void Start(DateTime now)
    {
        Open(now);
        Until(() => GameplayStatics.StartupFinished);
    }

    /// <summary>Goes no further than the launcher's first frame.</summary>
    public void Open(DateTime now)
    {
        Run?.Dispose();
        DrawingSide.Install();
        GameParts.Register();
        Run = new(folder: Path.Combine(_folder, "game"));
        WallClock.UtcNow = now;
        Moods = OutsideParties.Install(Path.Combine(_folder, "servers"));
        Scenes.Load("launcher");
    }

    /// <summary>Meanwhile the player agrees to the terms, if asked.</summary>
    public void Until(Func<bool> isReached) => Run!.Until(() =>
    {
        if (LauncherPopupController.Instance is { Container.Current: GdprPopup terms }) Agree(terms);
        return isReached();
    });

    /// <summary>Ends the program as an empty battery does. The next start goes on from what was on disk just now.</summary>
    public void Kill()
    {
        string copy = _folder + "-copy";
        while (!TryCopy(copy)) Thread.Sleep(1);
        Run!.Dispose();
        Directory.Delete(_folder, recursive: true);
        Directory.Move(copy, _folder);
    }

    public void Play(double seconds)
    {
        for (; seconds > 0.01; seconds -= 0.1) Run!.Frame(0.1);
    }

    public void Press(SceneComponent part, string button)
    {
        RawInput.Click(KZRA.Core.TransformExtensions.FindDeep(part.Transform, button)!.Object);
        Play(0.5);
    }

    /// <returns>False if something was written meanwhile: there never was a moment with these files.</returns>
    private bool TryCopy(string target)
    {
        if (Directory.Exists(target)) Directory.Delete(target, recursive: true);
        try
        {
            string before = Describe();
            foreach (FileInfo file in FindFiles())
            {
                string place = Path.Combine(target, Path.GetRelativePath(_folder, file.FullName));
                Directory.CreateDirectory(Path.GetDirectoryName(place)!);
                file.CopyTo(place);
            }
            return Describe() == before;
        }
        catch (IOException)
        {
            return false;
        }

        // The lock belongs to the running program.
        IEnumerable<FileInfo> FindFiles() => new DirectoryInfo(_folder).GetFiles("*", SearchOption.AllDirectories).Where(static file => file.Name != "lock");
        string Describe() => string.Join('|', FindFiles().Select(static file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}").Order());
    }

    private void Agree(GdprPopup terms)
    {
        terms.ToS_Agreed = terms.Iam16 = true;
        Press(terms, "answer");
    }
}
