using Drawing;
using Engine;

namespace Game.Tests.Library;

/// <summary>What a newcomer touches on the benches does what its hint says.</summary>
public class BenchTests
{
    private const double Step = 1 / 60.0;

    [Fact]
    public void Goods_come_into_sight_when_called_for()
    {
        using GameRun run = Open("layout", out Func<string, SceneObject> find);
        Assert.Equal((true, false), (IsSeen("callTruck"), IsSeen("callTrophy")));
        RawInput.Click(find("callTrophy"));
        Wait(run, 1);
        Assert.Equal((false, true), (IsSeen("callTruck"), IsSeen("callTrophy")));

        bool IsSeen(string caller) => KZRA.Core.TransformExtensions.FindDeep(find(caller).Transform, "seen")!.Object.Active;
    }

    [Fact]
    public void Machines_that_run_stand_in_front()
    {
        using GameRun run = Open("switching", out Func<string, SceneObject> find);
        Assert.Equal("resaw debarker cantSaw sander", Order());
        RawInput.Click(find("sander"));
        Wait(run, 0.1);
        Assert.Equal("resaw sander debarker cantSaw", Order());
        RawInput.Click(find("flip"));
        Wait(run, 0.1);
        Assert.Equal("debarker cantSaw resaw sander", Order());

        string Order() => string.Join(' ', find("line").Transform.Children.Select(static machine => machine.Object.Name));
    }

    [Fact]
    public void The_strongbox_opens_only_for_all_three_answers()
    {
        using GameRun run = Open("strongbox", out Func<string, SceneObject> find);
        find("dial").Get<UiSlider>()!.Value = 7;
        RawInput.Click(find("half"));
        Wait(run, 0.1);
        Assert.False(find("treasure").Active);
        find("answer").Get<UiInput>()!.Text = "pine";
        Assert.True(find("treasure").Active);
        find("dial").Get<UiSlider>()!.Value = 6;
        Assert.False(find("treasure").Active);
    }

    [Fact]
    public void Wares_are_chosen_and_sorted()
    {
        using GameRun run = Open("sorting", out Func<string, SceneObject> find);
        Assert.Equal("Beams Crate Logs Planks Table", Wares());
        Press("order-row", 1);
        Assert.Equal("Logs Planks Beams Crate Table", Wares());
        Press("order-row", 1);
        Press("kind-row", 1);
        Assert.Equal("Beams Planks Logs", Wares());

        void Press(string row, int index)
        {
            RawInput.Click(find(row).Transform.Children[index].Object);
            Wait(run, 0.1);
        }

        string Wares() => string.Join(' ', find("rows").GetAllInChildren<SmartSpawner.WareView>().Select(static view => view.Data!.name));
    }

    private static GameRun Open(string scene, out Func<string, SceneObject> find)
    {
        DrawingSide.Install();
        GameParts.Register();
        GameRun run = new();
        Screen.Resize(new(1080, 1920));
        Transform root = Scenes.Load(scene)!.Roots[0].Transform;
        find = id => KZRA.Core.TransformExtensions.FindDeep(root, id)!.Object;
        Wait(run, 0.2);
        return run;
    }

    private static void Wait(GameRun run, double seconds)
    {
        for (; seconds > 0; seconds -= Step) run.Frame(Step);
    }
}
