using Brackwen;
using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Content;

/// <summary>A game of nothing but contents: those in one file, run by a content manager, in a world that has nothing else.</summary>
internal sealed class ContentRun : IDisposable
{
    private const string Manager = """
        <GameContentManager>
          <contentGroups>
            <ContentGroup contentBags="@probe/bag" contentSavePathMappings="{0}">
              <dataStoragePath><SavePath id="path" pathName="probe.dat"/></dataStoragePath>
            </ContentGroup>
          </contentGroups>
        </GameContentManager>
        """;

    /// <param name="contents">What stands in the file, which is called <c>probe/probe</c>.</param>
    /// <param name="folder">Where an earlier run has saved.</param>
    /// <param name="begin">Else the contents have not woken up yet.</param>
    /// <param name="at">The time of day, if it matters.</param>
    /// <param name="mapping">Refers to what knows where older versions saved.</param>
    public ContentRun(string contents, string? folder = null, bool begin = true, DateTime? at = null, string mapping = "")
    {
        TypeCatalog.Add(typeof(ContentRun).Assembly);
        Run = new(folder: folder);
        if (at is { } time) SetClock(time);
        ContentFolder.Put("probe/bag.xml", "<ContentBag/>");
        ContentFolder.Put("probe/universe.xml", """<Universe globalContentId="probe/universe"/>""");
        ContentFolder.Put("probe/probe.xml", $"<Assets>{contents}</Assets>");
        ContentFolder.Put("probe-manager.xml", string.Format(Manager, mapping));
        Domain = new GameDomain();
        if (!begin) return;
        try
        {
            Begin();
        }
        catch
        {
            // Else no other test could play.
            Dispose();
            throw;
        }
    }

    public GameRun Run { get; }

    public GameContentManager Contents => field ??= Assets.Find<GameContentManager>("probe-manager")!;

    public GameDomain Domain { get; }

    public GameServices Services { get; } = new()
    {
        gameplayService = new(), broadcastService = new(), updateService = new(), saveLoadService = new(),
    };

    public string SaveFile => FileUtils.GetDocumentPath("probe.dat");

    public void Begin()
    {
        Task start = Start();
        for (int i = 0; i < 4; i++) Frame();
        start.GetAwaiter().GetResult();
    }

    /// <summary>A content by its id in the file.</summary>
    public T Get<T>(string id) where T : AssetContent =>
        (T)Contents.GetAllAssetContents().First(content => content.GlobalContentId == "probe/probe#" + id);

    /// <summary>The only one of its class.</summary>
    public T Get<T>() where T : AssetContent => Contents.GetAllAssetContents().OfType<T>().Single();

    public void Frame(double seconds = 0.1) => Run.Frame(seconds);

    public void Play(double seconds, double step = 0.1) => Run.Play(seconds, step);

    /// <summary>Lets time pass without a frame, then plays one.</summary>
    public void Rest(double seconds)
    {
        Run.Rest(seconds);
        Frame();
    }

    public void Save()
    {
        SaveLoadToken token = new();
        SaveLoadStatics.TriggerSaveStart(token, false);
        BinaryDataStorageShared.SaveAll().GetAwaiter().GetResult();
        Assert.Equal((true, false), (token.IsEmpty, token.HasFailed));
    }

    public void Dispose() => Run.Dispose();

    private static void SetClock(DateTime time)
    {
        WallClock.UtcNow = time;
        TimeController.ServerPool = [new DeviceTimeServer()];
        TimeController.Instance.Synchronize();
    }

    private async Task Start()
    {
        Universe universe = Get<Universe>();
        World world = new();
        universe.worlds = [world];
        world.BindContext(new GameContentFunctioningContext(Domain, Services, universe, world));
        Contents.contentGroups[0].world = world;
        await Domain.InitializeAsync();
        await Contents.InitializeAsync(Domain, Services);
        Domain.Refresh();
    }
}
