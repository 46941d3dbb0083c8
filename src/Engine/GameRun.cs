using System.Globalization;

namespace Engine;

/// <summary>
/// One life of the game, from start to quit. Whoever opens it advances it frame by frame: a window, which also draws,
/// or a test. Closing it leaves the process as if nothing had run.
/// </summary>
public sealed class GameRun : IDisposable
{
    private const double LongestStep = 1 / 20.0;

    /// <summary>How many steps of missed time each picture makes up for.</summary>
    private const int StepsAtOnce = 60;

    private double _missed;
    private bool _isPaused, _hasFocus = true, _isClosed;

    /// <param name="folder">Where the game keeps its files; without one they go with the run.</param>
    public GameRun(int? seed = null, string? folder = null)
    {
        if (Current != null) throw new InvalidOperationException("A game is running already; dispose it first.");
        Files.Open(folder);
        Log.Clear();
        Current = this;
        if (seed is { } value) GameRandom.Seed(value);
        Enter();
        Scenes.Create("");
    }

    public static GameRun? Current { get; private set; }

    /// <summary>Draws, if there is something to draw on.</summary>
    public Action? Draw { get; set; }

    /// <summary>
    /// A frame that has spent so long on <see cref="Piecework"/> leaves the rest to the next one, and doesn't wait for servers within the process. Null: it
    /// does all of it.
    /// </summary>
    public TimeSpan? Patience { get; set; }

    /// <summary>Someone asked the game to close; the window does so after the frame.</summary>
    public bool WantsToQuit { get; private set; }

    /// <summary>Makes the calling thread the game's, so that one can open a scene while another prepares to show it.</summary>
    public void Enter()
    {
        CultureInfo culture = CultureInfo.GetCultureInfo("en-US");
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = culture;
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = culture;
        MainThread.Enter();
    }

    public void Quit() => WantsToQuit = true;

    /// <summary>Plays in quick motion, with the next pictures, what the game would have done while it rested. Real time has passed already.</summary>
    public void CatchUp(double seconds) => _missed += seconds;

    /// <summary>
    /// Advances everything by the time since the last picture: after a hitch in several frames, so that nothing moves through
    /// anything. Only the last one is drawn.
    /// </summary>
    public void Advance(double seconds)
    {
        for (int i = 0; i < StepsAtOnce && _missed > 0; i++, _missed -= LongestStep) Frame(0, Math.Min(_missed, LongestStep), isShown: false);
        int frames = Math.Max(1, (int)Math.Ceiling(seconds / LongestStep));
        FrameTime.BeginPicture(seconds);
        for (int i = 1; i <= frames; i++) Frame(seconds / frames, 0, isShown: i == frames);
        Input.NotePicture();
        FrameTime.EndPicture();
    }

    /// <summary>Advances everything by one frame, however long it took. Servers within the process have answered when it returns.</summary>
    /// <param name="isShown">Whether it is drawn; frames that catch up are not.</param>
    public void Frame(double seconds, bool isShown = true)
    {
        Frame(seconds, 0, isShown);
        HearServers();
    }

    private void Frame(double seconds, double missed, bool isShown)
    {
        HearServers();
        FrameParts.Note("servers within the game");
        FrameTime.Advance(seconds, missed);
        Sounds.Advance();
        Input.Run();
        FrameParts.Note("input");
        Scenes.OpenReady();
        FrameCallbacks.RunStarts();
        FrameParts.Note("starts");
        while (FrameTime.TakeFixedStep())
        {
            FrameCallbacks.RunFixed();
            Tweens.Run(TweenStep.Fixed);
            Contacts.Run();
            Routines.Step(Wait.NextFixedStep);
        }
        FrameParts.Note("fixed steps");
        MainThread.Run();
        FrameParts.Note("tasks");
        FrameCallbacks.RunNormal();
        FrameParts.Note("updates");
        Routines.Step();
        FrameParts.Note("routines");
        Tweens.Run(TweenStep.Normal);
        Animations.Run();
        FrameParts.Note("motion");
        FrameCallbacks.RunLate();
        Tweens.Run(TweenStep.Late);
        DestroyQueue.Run();
        FrameParts.Note("late updates");
        LayoutPass.Run();
        FrameParts.Note("layout");
        if (isShown) Draw?.Invoke();
        Routines.Step(Wait.FrameEnd);
        DestroyQueue.Run();
    }

    /// <summary>Where frames must not last long, answers may come a frame later.</summary>
    private void HearServers()
    {
        if (Patience == null) WebRequest.SendAll();
    }

    /// <summary>Real time passes without a frame: the program sleeps or is minimised.</summary>
    public void Rest(double seconds) => FrameTime.Rest(seconds);

    /// <summary>Minimised: no frames until <see cref="Resume"/>.</summary>
    public void Pause()
    {
        if (_isPaused) return;
        _isPaused = true;
        Sounds.Mixer?.IsPaused = true;
        Callbacks.TellAll(Callback.Paused, static c => c.OnPaused());
    }

    public void Resume()
    {
        if (!_isPaused) return;
        _isPaused = false;
        Sounds.Mixer?.IsPaused = false;
        Callbacks.TellAll(Callback.Resumed, static c => c.OnResumed());
    }

    public void SetFocus(bool focused)
    {
        if (_hasFocus == focused) return;
        _hasFocus = focused;
        Callbacks.TellAll(Callback.FocusChanged, focused ? static c => c.OnFocusChanged(true) : static c => c.OnFocusChanged(false));
    }

    /// <summary>Closes the game as a player does: the closing save runs in the pause.</summary>
    public void Dispose()
    {
        if (_isClosed) return;
        _isClosed = true;
        Pause();
        Callbacks.TellAll(Callback.Quit, static c => c.OnQuit());
        Scenes.Close();
        WebRequest.SendAll();
        Files.Close();
        MainThread.Leave();
        RunReset.Run();
        Current = null;
        StaticLeaks.Search();
    }
}
