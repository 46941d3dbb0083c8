using Game.Tests.Content;
using SupervisorV2;

namespace Game.Tests.Progress;

public class SupervisorBehaviorTests
{
    private const string Gus = """
        <SupervisorCardResource id="cards"/>
        <SupervisorBehavior_VehicleEffect id="drives" supervisor="gus" autoMovePrestigeRequires="2; 5" isForLogTruck="true">
          <speedMultFormula mode="Formula" formula="1+0.1*x"/><capacityCalculator mode="Formula" formula="10*x"/>
        </SupervisorBehavior_VehicleEffect>
        <SupervisorBehavior_ActiveWithCooldown id="hurries" supervisor="gus">
          <activeDurationCalculator mode="Formula" formula="60"/><cooldownDurationCalculator mode="Formula" formula="400-100*x"/>
        </SupervisorBehavior_ActiveWithCooldown>
        <VehicleSupervisor id="gus" vehicleEffect="drives">
          <growthModuleConfig cardResource="cards" maxLevelIndex="2" autoUnlockOnCard="true">
            <upgradeSpendableConfig entries="cards 1"/>
          </growthModuleConfig>
          <behaviorModuleConfig behaviors="drives; hurries"/>
        </VehicleSupervisor>
        """;

    private static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Vehicles drive by themselves once their manager is good enough, unless the player has told them to wait.</summary>
    [Fact]
    public void A_good_manager_keeps_vehicles_awake()
    {
        string folder = TestFolder.New();
        using (ContentRun run = new(Gus, folder))
        {
            (SupervisorBehavior_VehicleEffect drives, SupervisorGrowthModule growth) =
                (run.Get<SupervisorBehavior_VehicleEffect>(), run.Get<VehicleSupervisor>().GrowthModule);
            growth.CardResource.AddAmount(1);
            Assert.Equal((1.1, 10, 30, false),
                (drives.SpeedMultParam.Value, drives.CapacityParam.Value, drives.MaxCapacityParam.Value, drives.CanAutoMove!.Value));
            run.Frame();
            growth.UpgradeConsumer.TrySpend();
            Assert.Equal((1.2, 20, true), (drives.SpeedMultParam.Value, drives.CapacityParam.Value, drives.CanAutoMove.Value));
            drives.ToggleAuto();
            run.Save();
        }
        using (ContentRun run = new(Gus, folder))
        {
            SupervisorBehavior_VehicleEffect drives = run.Get<SupervisorBehavior_VehicleEffect>();
            Assert.Equal((true, false), (drives.HasAutoMoveAbility.Value, drives.CanAutoMove!.Value));
            drives.OverrideAutoMovePrestigeRequire = new() { steps = [new() { value = 3 }] };
            Assert.Equal(3, drives.AutoMoveRequireLevel);
        }
    }

    /// <summary>60 seconds of hurry, then a rest of 300; on the next level it is 200.</summary>
    [Fact]
    public void An_ability_lasts_then_rests()
    {
        using ContentRun run = new(Gus, at: Noon);
        SupervisorBehavior_ActiveWithCooldown hurries = run.Get<SupervisorBehavior_ActiveWithCooldown>();
        run.Get<VehicleSupervisor>().GrowthModule.CardResource.AddAmount(1);
        hurries.TryActivate();
        Assert.Equal((true, 300), (hurries.IsActive.Value, hurries.CooldownUntil.Value - hurries.ActiveUntil.Value));
        run.Get<VehicleSupervisor>().GrowthModule.UpgradeConsumer.TrySpend();
        run.Rest(61);
        double end = hurries.CooldownUntil.Value;
        hurries.TryActivate();
        Assert.Equal((false, true, end, 200),
            (hurries.IsActive.Value, hurries.IsOnCooldown.Value, hurries.CooldownUntil.Value, end - hurries.ActiveUntil.Value));
        run.Rest(200);
        hurries.TryActivate();
        Assert.True(hurries.IsActive.Value);
    }
}
