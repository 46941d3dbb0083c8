using Engine;
using OstrelExtra.Pathing;
using Varrow.Idle;

namespace Game.Tests.Factory;

public class WorldHelperTests
{
    [Fact]
    public void A_storage_is_measured_from_its_first_change_on()
    {
        using GameRun run = new();
        TestStorage storage = new SceneObject("storage").Add<TestStorage>();
        StorageAnalyst analyst = storage.Object.Add<StorageAnalyst>(), still = new SceneObject("none").Add<StorageAnalyst>();
        run.Frame(2);
        foreach (float volume in (float[])[5, 8, 6]) storage.Change(volume);
        run.Frame(2);
        storage.Change(10);
        storage.NetCount = 12;
        run.Frame(4);
        Assert.Equal((7, 2, 8), (analyst.PushedCount, analyst.PoppedCount, analyst.LifeTime));
        Assert.Equal((0.5f, 0.75f, 0.5f), (analyst.FullRatio, analyst.UnoptimizedRatio, analyst.QueueJamRatio));
        GroupedStorageAnalyst both = new([analyst, still]);
        Assert.Equal((7, 0.25f), (both.TotalPushed, both.FullRatio));
        Assert.Equal(0, new GroupedStorageAnalyst([]).FullRatio);
    }

    [Fact]
    public void The_places_of_a_world_go_by_number()
    {
        using GameRun run = new();
        WorldVisual world = new SceneObject("world").Add<WorldVisual>();
        for (int i = 0; i < 3; i++) new SceneObject("node", world.Object).Add<OWNode>().Object.Active = i != 1;
        world.Init(new World());
        Assert.Equal(["0", "1", "2"], world.Transform.Children.Select(child => child.Name));
    }

    [Fact]
    public void Parts_of_a_world_begin_from_the_top_down_first_children_first()
    {
        using GameRun run = new();
        WorldVisual world = new SceneObject("world") { Active = false }.Add<WorldVisual>();
        List<string> begun = [];
        foreach (string group in (string[])["a", "b"])
        {
            SceneObject parent = new(group, world.Object);
            foreach (string child in (string[])["0", "1"]) new SceneObject(group + child, parent).Add<Part>().Begun = begun;
            parent.Add<Part>().Begun = begun;
        }
        world.Transform.Children[1].Children[0].Object.Get<Part>()!.Enabled = world.initIncludeDisabled = false;
        world.Init(new World());
        Assert.Equal(["a", "b", "a0", "a1", "b1"], begun);
    }

    private sealed class Part : WorldSub
    {
        public List<string> Begun { get; set; } = [];

        protected override void OnWorldInit() => Begun.Add(Name);
    }

    private sealed class TestStorage : SceneComponent, IStorageController, IStorageData
    {
        public Action? OnChanged { get; set; }
        public float Volume { get; private set; }
        public float VolumeCapacity => 10;
        public float NetCount { get; set; }
        public IStorageData Data => this;

        public void Setup(IStorageData data) { }

        public void Change(float volume)
        {
            NetCount = Volume = volume;
            OnChanged?.Invoke();
        }
    }
}
