using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class RewardTests
{
    private const string Content = """
        <Assets>
          <Scene id="stage">
            <Rect id="screen">
              <UiCanvas/>
              <Rect id="purse" position="300 800">
                <StaticMappedMono label="CommonUI_CashText"/>
                <MonoPunch><baseConfig tags="gain"/></MonoPunch>
              </Rect>
              <Rect id="points" position="0 700"/>
              <Rect id="rewards">
                <CommonUI flyingParent="flying" flyingRewardTemplate="coin" flyingCardTemplate="cards" flyingChestTemplate="coin"/>
                <Rect id="flying"><Rect id="placeholder"/></Rect>
              </Rect>
            </Rect>
          </Scene>
          <Rect id="coin"><UiImage/></Rect>
          <Rect id="cards"><UiImage/><Rect active="false"><UiImage/></Rect></Rect>
        </Assets>
        """;

    private readonly GameRun _run = new();
    private readonly SceneObject _screen;
    private readonly Transform _flying;

    public RewardTests()
    {
        _screen = OpenScene.Load(Content, "stage").Roots[0];
        _flying = _screen.Find("rewards/flying")!.Transform;
        Frames(1);
    }

    private static CommonUI Ui => CommonUI.Current!;

    private Vector3 Middle => _flying.Position;

    private void Frames(int count)
    {
        for (int i = 0; i < count; i++) _run.Frame(0.05);
    }

    [Fact]
    public void Coins_fly_to_their_counter_and_wait_for_the_next_flight()
    {
        using GameRun run = _run;
        Assert.Empty(_flying.Children);
        Transform purse = _screen.Find("purse")!.Transform;
        for (int flight = 0; flight < 2; flight++)
        {
            Sequence sequence = Ui.SpawnFlyingCash(12, Middle);
            Assert.Equal(12, _flying.Children.Count);
            Assert.All(_flying.Children, coin => Assert.False(coin.Object.Active));
            Frames(1);
            Assert.All(_flying.Children, coin => Assert.True(coin.Object.Active));
            float nearest = float.MaxValue, largest = 0;
            for (int i = 0; i < 26; i++)
            {
                foreach (Transform coin in _flying.Children) nearest = Math.Min(nearest, (coin.Position - purse.Position).Length);
                Frames(1);
                largest = Math.Max(largest, purse.LocalScale.X);
            }
            Assert.True(nearest < 150);
            Assert.True(largest > 1);
            Assert.Empty(_flying.Children);
            Assert.False(sequence.IsRunning);
        }
        Assert.Equal(12, Assert.Single(OstrelExtra.Pooling.Pooling.Pools).InstancedCount);
    }

    [Fact]
    public void A_flight_can_wait_for_its_start_and_tells_once_of_its_arrival()
    {
        using GameRun run = _run;
        int reached = 0;
        Vector3 end = Middle + Vector3.Up * 300;
        Sequence sequence = Ui.SpawnFlying(Ui.flyingRewardTemplate, Middle, end, 5, 50, wait: true, onReached: () => reached++);
        Frames(40);
        Assert.All(_flying.Children, icon => Assert.False(icon.Object.Active));
        sequence.IsPaused = false;
        Frames(15);
        Assert.Equal((0, 5), (reached, _flying.Children.Count));
        Frames(12);
        Assert.Equal((1, 0), (reached, _flying.Children.Count));
    }

    [Fact]
    public void What_has_no_counter_in_sight_bursts_until_there_is_one()
    {
        using GameRun run = _run;
        Transform points = _screen.Find("points")!.Transform;
        Assert.False(Rises(() => Ui.SpawnFlyingOrderCoin(25, Middle), 10));
        Assert.False(Rises(() => Ui.SpawnFlyingReward(RewardType.ResourceNail, 3, Middle), 3));
        Assert.False(Rises(() => Ui.SpawnFlyingReward(RewardType.Gear, 3, Middle), 3));
        points.Object.Add<StaticMappedMono>().Label = "CommonUI_GearTarget";
        Assert.True(Rises(() => Ui.SpawnFlyingReward(RewardType.Gear, 3, Middle), 3));
        points.Object.Add<StaticMappedMono>().Label = "CommonUI_GrandPointTarget";
        Assert.True(Rises(() => Ui.SpawnFlyingGrandPoint(25, Middle), 20));
        points.Object.Active = false;
        Assert.False(Rises(() => Ui.SpawnFlyingGrandPoint(1, Middle), 1));

        // Whether the icons come near the counter, far above.
        bool Rises(Action spawn, int count)
        {
            spawn();
            Assert.Equal(count, _flying.Children.Count);
            float highest = 0;
            for (int i = 0; i < 28; i++)
            {
                Frames(1);
                foreach (Transform icon in _flying.Children) highest = Math.Max(highest, icon.LocalPosition.Y);
            }
            Assert.Empty(_flying.Children);
            return highest > 400;
        }
    }

    [Fact]
    public void Neither_missing_templates_nor_destroyed_icons_do_harm()
    {
        using GameRun run = _run;
        Assert.False(Ui.SpawnFlyingCash(0, Middle).IsRunning && _flying.Children.Count > 0);
        Ui.SpawnFlyingGenericCard(5, Middle);
        Ui.Burst(5, Middle);
        Assert.Null(Ui.SpawnFlyingReward(RewardType.VillageBuildingXP, 5, Middle));
        Assert.Empty(_flying.Children);
        Assert.Empty(Log.Lines);
        Ui.SpawnFlying(null, Middle, Middle, 5, 50);
        Ui.SpawnFlyingReward(RewardType.HalloweenCandy, 5, Middle);
        Assert.Equal(2, Log.Lines.Count);

        Ui.SpawnFlyingCash(5, Middle);
        Ui.SpawnFlyingReward(RewardType.ResourceNail, 5, Middle);
        Frames(5);
        foreach (Transform icon in _flying.Children.ToArray()) icon.Object.DestroyNow();
        Frames(30);
        Assert.Equal(2, Log.Lines.Count);
        run.Dispose();
        Assert.Empty(StaticLeaks.Found);
    }

    [Fact]
    public void Chests_are_held_up_one_after_another()
    {
        using GameRun run = _run;
        float last = Ui.SpawnFlyingChests([ChestType.Free, ChestType.Golden, ChestType.Free], startDelay: 1);
        Assert.Equal(0.65f, last);
        Assert.Equal(2, _flying.Children.Count);
        Frames(20);
        Assert.All(_flying.Children, chest => Assert.Equal(0, chest.LocalScale.X));
        Frames(8);
        Assert.Equal([1, 0], _flying.Children.Select(chest => chest.LocalScale.X));
        Frames(12);
        Assert.Single(_flying.Children);
        Frames(13);
        Assert.Empty(_flying.Children);
    }
}
