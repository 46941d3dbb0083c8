using Brackwen;
using Brackwen.MachineFeatureV2;
using Engine;
using Game.Tests.Runtime;
using GameFrameworkV1;
using Services;
using Varrow;
using Varrow.Idle;
using Varrow.Server;

namespace Game.Tests.Factory;

/// <summary>The game as players have it, from its content files, without a window. Disposing it is the end that nobody announced.</summary>
internal sealed class WholeGame : IDisposable
{
    /// <summary>One a second for each level, and nothing while the player is there: so tests can reckon with it.</summary>
    private const string Earnings = """
        <Assets>
          <FormulaDoubleCSO id="earning" formula="level"><entries><Entry id="level" value="@game/yard/factories#income"/></entries></FormulaDoubleCSO>
          <ValueBindingCSO id="earnings">
            <entries>
              <Entry_ToVarrow value="earning"><targetParameter target="@game/yard/world#factory" key="ProcessEarning"/></Entry_ToVarrow>
              <Entry_ToVarrow value="earning"><targetParameter target="@game/yard/world#factory" key="ProcessEarningNoRV"/></Entry_ToVarrow>
            </entries>
          </ValueBindingCSO>
        </Assets>
        """;

    private static readonly DateTime Start = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    private readonly GameRun _run;
    private readonly string? _servers;

    /// <param name="folder">Where an earlier run has saved.</param>
    /// <param name="after">Seconds between then and now.</param>
    /// <param name="start">Else only the scene is open.</param>
    /// <param name="contents">What the main world has beside its own.</param>
    /// <param name="servers">Where the game's servers keep what they know; without it there are none.</param>
    /// <param name="earns">The factory earns as players have it. Else only <see cref="Earnings"/> do, and the player begins without money.</param>
    /// <param name="lessons">Else nothing keeps the player from playing.</param>
    /// <param name="seed">The same chance in each run.</param>
    /// <param name="patience">How long a frame works on places that open; if left out, until they are ready.</param>
    public WholeGame(
        string? folder = null, double after = 0, bool start = true, string contents = "", string? servers = null, bool earns = false, bool lessons = false,
        int seed = 1, TimeSpan? patience = null)
    {
        _servers = servers;
        _run = new(folder: folder) { Patience = patience };
        GameRandom.Seed(seed);
        if (!lessons) Change("game/universe/lessons.xml", "phases=\"buy-saw\"", "");
        if (!earns)
        {
            ContentFolder.Put("game/yard/earnings.xml", Earnings);
            Change("game/yard/money.xml", "startAmount=\"100\"", "");
            Change("game/yard/machines/machines.xml", "processGoldFactor=\"0.1\"", "processGoldFactor=\"0\"");
        }
        if (contents.Length > 0) ContentFolder.Put("game/yard/test.xml", $"<Assets>{contents}</Assets>");
        WallClock.UtcNow = Start.AddSeconds(after);
        TimeController.ServerPool = [new DeviceTimeServer()];
        TimeController.Instance.Synchronize();
        try
        {
            if (servers != null) SignIn();
            Scenes.Load("game");
            if (start) Until(static () => GameplayStatics.StartupFinished);
        }
        catch
        {
            // Else no other test could play.
            Dispose();
            throw;
        }
    }

    /// <summary>Goes on with <c>after</c>.</summary>
    public static double Now => (WallClock.UtcNow - Start).TotalSeconds;

    /// <summary>How the servers behave.</summary>
    public Moods Moods { get; private set; } = [];

    public static Universe Universe => Universe.Instance!;

    public static World Main => Universe.MainWorld;

    public static World West => Universe.Worlds[1];

    /// <summary>A machine of the main world.</summary>
    public static MachineDataCSO Machine(string name) => Main.ContentReferencing.MachineSystem.allMachines.Find(machine => machine.Name == name)!;

    public static T Find<T>(string name) where T : AuthoredAsset => ContentSearch.All<T>().Single(content => content.Name == name);

    /// <summary>Without those about the server: there is none.</summary>
    public static IEnumerable<string> Errors =>
        Logged.Errors.Where(text => !text.Contains("SERVER_LOG"));

    public static void Save() => SaveLoadStatics.RequestSave(SaveRequestSource.Manual);

    public void Frame(double seconds = 0.1) => _run.Frame(seconds);

    public void Play(double seconds, double step = 0.1) => _run.Play(seconds, step);

    /// <summary>As a window does, which makes up for what the game has missed.</summary>
    public void Picture(double seconds = 0.02) => _run.Advance(seconds);

    /// <summary>Servers need real time for their answers.</summary>
    public void Until(Func<bool> condition) => _run.Until(condition, _servers == null ? 0.1 : 0.005);

    /// <summary>Lets the game go on until it has answered.</summary>
    public T Await<T>(Task<T> answer)
    {
        Until(() => answer.IsCompleted);
        return answer.Result;
    }

    /// <param name="question">Gets somebody to answer.</param>
    /// <inheritdoc cref="Await"/>
    public T Ask<T>(Action<Action<T>> question)
    {
        TaskCompletionSource<T> answer = new();
        question(answer.SetResult);
        return Await(answer.Task);
    }

    /// <summary>Saves, and lets the servers have it too.</summary>
    public void SaveAll() => Await(SaveLoadStatics.Save(SaveRequestSource.Manual));

    /// <summary>The player leaves the program and comes back at that moment.</summary>
    public void LeaveUntil(DateTime utc) => Leave((utc - WallClock.UtcNow).TotalSeconds);

    /// <summary>The player leaves the program and comes back later.</summary>
    public void Leave(double seconds)
    {
        _run.Pause();
        LifecycleHelper.OnPaused();
        _run.Rest(seconds);
        _run.Resume();
        LifecycleHelper.OnResumed();
        Frame();
    }

    public void Dispose() => _run.Dispose();

    public static void Change(string file, string from, string to)
    {
        string text = File.ReadAllText(ContentFolder.PlaceOf(file));
        Assert.Contains(from, text);
        ContentFolder.Put(file, text.Replace(from, to));
    }

    /// <summary>As the launcher does.</summary>
    private void SignIn()
    {
        Moods = OutsideParties.Install(_servers!);
        List<SavePath> files = [];
        Assets.FindAll("game", files);
        Client.Initialize([.. files.Select(file => BinaryDataStorageShared.Get(file.PathName))]);
        Api.Initialize();
        Until(static () => Api.Initialized);
        bool isDone = false;
        Client.Bootstrap(_ => isDone = true);
        Until(() => isDone);
    }
}
