using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Varrow;

namespace Game.Tests.Content;

/// <summary>What contents, views and components only declare.</summary>
public class StateTests
{
    private const string Contents = """<Keeper id="keeper" startStock="3"/><Keeper id="untouched" startStock="3"/>""";

    [Fact]
    public void Marked_fields_last_and_begin_anew_with_another_player()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Contents, folder))
        {
            Keeper keeper = run.Get<Keeper>("keeper");
            Assert.Equal("3 4 1.5 none False Monday 0 []", keeper.Tell());
            keeper.Change();
            run.Save();
        }
        using (ContentRun run = new(Contents, folder))
        {
            Keeper keeper = run.Get<Keeper>("keeper");
            BinaryDataStorage storage = BinaryDataStorageShared.Get(run.SaveFile);
            Assert.Equal("0 5 2.5  True Friday 7 [wood log]", keeper.Tell());
            Assert.Equal("3 4 1.5 none False Monday 0 []", run.Get<Keeper>("untouched").Tell());
            Assert.False(storage.HasData("probe/probe#untouched"));
            Assert.Equal(5, storage.GetData("probe/probe#keeper")!.Get<object>("day"));

            keeper.Change();
            storage.Data = new();
            storage.Set("LatestSave_GameVersion_Game", "1.12.0");
            run.Contents.Redata();
            Assert.Equal("3 4 1.5 none False Monday 0 []", keeper.Tell());
        }
    }

    [Fact]
    public void What_a_content_listens_to_ends_with_the_step_in_which_it_began()
    {
        using ContentRun run = new("""<Listener id="listener"/>""");
        Listener listener = run.Get<Listener>("listener");
        Assert.Equal("woke begun resumed", listener.Hear());
        run.Contents.Redata();
        Assert.Equal("woke begun resumed", listener.Hear());
        IContentLifecycle life = listener;
        life.BeforeRedata();
        Assert.Equal("woke begun", listener.Hear());
        life.AfterRedata();
        life.Stop();
        Assert.Equal("woke", listener.Hear());
        life.Shutdown();
        Assert.Equal("", listener.Hear());
    }

    [Fact]
    public void Views_listen_until_they_are_torn_down_and_components_until_they_are_disabled()
    {
        using GameRun run = new();
        SceneObject thing = new("thing");
        CountView view = thing.Add<CountView>();
        Ear ear = thing.Add<Ear>();
        BasicNumber first = new(), second = new();
        view.Setup(first);
        view.Setup(second);
        first.SetValue(1);
        second.SetValue(1);
        Ear.Value.SetValue(1);
        thing.Active = false;
        second.SetValue(2);
        Ear.Value.SetValue(2);
        Assert.Equal((2, 1), (view.Heard, ear.Heard));
        thing.Active = true;
        thing.DestroyNow();
        second.SetValue(3);
        Ear.Value.SetValue(3);
        Assert.Equal((2, 1), (view.Heard, ear.Heard));
    }

    private sealed class CountView : View<BasicNumber>
    {
        public int Heard { get; private set; }

        protected override void Follow(BasicNumber data) => Listen(data, () => Heard++);
    }

    private sealed class Ear : SceneComponent
    {
        public static readonly BasicNumber Value = new();

        public int Heard { get; private set; }

        protected override void OnEnabled() => this.Listen(Value, () => Heard++);
    }
}

internal sealed class Keeper : AssetContent
{
    public int startStock = 1;

    [Saved("stock", Start = nameof(startStock))] private int _stock;
    [Saved("crews")] private int _crews = 4;
    [Saved("speed")] private readonly BasicNumber _speed = new(1.5);
    [Saved("motto")] private string? _motto = "none";
    [Saved("day")] private DayOfWeek _day = DayOfWeek.Monday;
    [Saved("box")] private readonly Box _box = new();
    [Saved("visited")] private readonly HashSet<string> _visited = [];
    [Saved("worth")] private readonly Dictionary<string, double> _worth = [];
    [Reset] private readonly List<int> _seen = [];

    [field: Saved("open")] public bool IsOpen { get; private set; }

    public void Change()
    {
        (_stock, _crews, _motto, _day, IsOpen, _box.Size) = (0, 5, null, DayOfWeek.Friday, true, 7);
        _speed.SetValue(2.5);
        _seen.Add(1);
        _visited.Add("wood");
        _worth["log"] = 2;
    }

    public string Tell() =>
        FormattableString.Invariant($"{_stock} {_crews} {_speed.Value} {_motto} {IsOpen} {_day} {_box.Size} [{string.Join(' ', (object[])[.. _visited, .. _worth.Keys, .. _seen])}]");

    private sealed class Box : IDataPersistent2
    {
        public int Size { get; set; }

        public void SavePersistentData(PersistentData data) => data.SetOrOmit("size", Size, 0);

        public void LoadPersistentData(PersistentData data) => Size = data.Get<int>("size");
    }
}

internal sealed class Listener : AssetContent
{
    private readonly List<string> _heard = [];

    private CallbackList<int> News { get; } = new();

    public string Hear()
    {
        _heard.Clear();
        News.Invoke(1);
        return string.Join(' ', _heard);
    }

    protected override void DoWakeUp() => Listen(News, _ => _heard.Add("woke"));

    protected override void DoBegin() => Listen(News, () => _heard.Add("begun"));

    protected override void DoResume() => Listen(News, () => _heard.Add("resumed"));
}
