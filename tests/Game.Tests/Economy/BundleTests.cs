using Engine;
using Game.Tests.Content;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class BundleTests
{
    [Fact]
    public void Bundles_act_on_each_other_while_they_are_active()
    {
        using ContentRun run = new("""
            <FactoryParameters id="factory"/>
            <VehicleParameters id="trucks"/>
            <OrderParameters id="orders">
              <activators>
                <Activator src="orders FewBizPointAddBase" dst="factory OfflineDurationAddMinute"/>
                <Activator src="orders AverageBizPointAddBase" dst="trucks Capacity" mode="Bridge"/>
                <Activator src="orders PlentyBizPointAddBase" dst="trucks BaseSpeed" mode="Valve"/>
              </activators>
            </OrderParameters>
            """);
        Assert.Empty(ContentCheck.RunAll());
        FactoryParameters factory = run.Get<FactoryParameters>();
        VehicleParameters trucks = run.Get<VehicleParameters>();
        OrderParameters orders = run.Get<OrderParameters>();
        factory.OfflineDurationBase.Value = 100;
        Assert.Equal((100, 0, 1), Read());
        orders.Activate(true);
        orders.Activate(true);
        Assert.Equal((220, 3, 4), Read());
        orders.Get("PlentyBizPointAddBase")!.Value = 5;
        Assert.Equal((220, 3, 5), Read());
        orders.Activate(false);
        Assert.Equal((100, 0, 1), Read());

        (double, double, double) Read() => (factory.OfflineDurationMax.Value, trucks.Capacity.Value, trucks.FinalSpeed.Value);
    }

    [Fact]
    public void What_depends_on_a_level_begins_when_it_is_reached_and_stays()
    {
        using ContentRun run = new("""
            <CommonUpgradable id="saw" parameters="values">
              <costFormula><LinearFormula/></costFormula>
              <valueFormula><LinearFormula/></valueFormula>
            </CommonUpgradable>
            <UpgradableParameters id="values">
              <conditionalActivators>
                <ConditionalActivator condition="saw 0 GEqual 5">
                  <activators><Activator src="values Level" dst="factory GainPerLogBase"/></activators>
                </ConditionalActivator>
              </conditionalActivators>
            </UpgradableParameters>
            <FactoryParameters id="factory"/>
            """);
        IParameter gain = run.Get<FactoryParameters>().GainPerLogBase;
        Upgradable saw = run.Get<Upgradable>();
        UpgradableParameters values = run.Get<UpgradableParameters>();
        values.ConditionalParametersActivation();
        saw.SetLevel(4);
        Assert.Equal(0, gain.Value);
        saw.SetLevel(6);
        Assert.Equal(6, gain.Value);
        saw.SetLevel(3);
        Assert.Equal(3, gain.Value);
        values.DeactivateConditionalActivators();
        values.ConditionalParametersActivation();
        Assert.Equal(0, gain.Value);
        saw.SetLevel(7);
        Assert.Equal(7, gain.Value);
    }

    [Theory]
    [InlineData("orders Nothing", "trucks Capacity", "Bridge", "orders (OrderParameters) has no parameter \"Nothing\"")]
    [InlineData("orders MaxCap", "trucks BaseSpeed", "Bridge", "Bridge is not possible with \"BaseSpeed\"")]
    [InlineData("orders MaxCap", "trucks BaseSpeed", "Contribute", "Contribute is not possible with \"BaseSpeed\"")]
    public void Connections_that_cannot_work_are_named(string from, string to, string mode, string expected)
    {
        using ContentRun run = new($"""
            <VehicleParameters id="trucks"/>
            <OrderParameters id="orders">
              <activators><Activator src="{from}" dst="{to}" mode="{mode}"/></activators>
            </OrderParameters>
            """, begin: false);
        Assert.Equal("probe/probe.xml(3): " + expected, Assert.Single(ContentCheck.RunAll()).ToString());
    }

    [Fact]
    public void The_gain_per_log_stays_when_all_storages_are_empty()
    {
        FactoryParameters factory = new();
        Parameter storage = new("", 4);
        factory.AverageStorageLogValue.Add(storage);
        factory.GainPerLogBase.Add(new ConstantParameter(2));
        Assert.Equal(8, factory.GainPerLog.Value);
        storage.Value = 0;
        Assert.Equal(8, factory.GainPerLog.Value);
    }

    [Fact]
    public void Values_and_durations_keep_their_limits()
    {
        using ContentRun run = new("""<CappedUpgradableParameters id="capped"/><DurationLimitParameters id="duration" min="3"/>""");
        CappedUpgradableParameters capped = run.Get<CappedUpgradableParameters>();
        capped.BaseValue.Value = 50;
        DurationLimitParameters duration = run.Get<DurationLimitParameters>();
        duration.BaseValue.Value = 10;
        ((ProductEvaluator)duration.Get("SpeedUp")!).Add(new ConstantParameter(4));
        Assert.Equal((30, 50, 3, 10),
            (capped.FinalValue.Value, capped.FinalValueNoRV.Value, duration.FinalValue.Value, duration.FinalValueNoRV.Value));
    }

    [Fact]
    public void Contents_take_part_in_the_economy()
    {
        using ContentRun run = new("""
            <VariableDoubleCSO id="wind" startValue="3"/>
            <VariableParamCSO id="rain" defaultValue="5"/>
            <EvaluatorParam id="weather" type="Product" contributions="rain Self; all wind"/>
            <ParameterContainer id="all" entries="wind wind; rain rain"/>
            <BindedParam id="speed" sourceValue="weather" targetParameters="trucks BaseSpeed; trucks Capacity; factory GainPerLogBase"/>
            <VehicleParameters id="trucks"/>
            <FactoryParameters id="factory"/>
            """);
        VehicleParameters trucks = run.Get<VehicleParameters>();
        IParameter gain = run.Get<FactoryParameters>().GainPerLogBase;
        Assert.Equal((15, 15, 15), (trucks.FinalSpeed.Value, trucks.Capacity.Value, gain.Value));
        run.Get<VariableDoubleCSO>().SetCurrentValue(4);
        run.Get<VariableParamCSO>().SetValue(10);
        Assert.Equal((40, 40, 40), (trucks.FinalSpeed.Value, trucks.Capacity.Value, gain.Value));
        run.Contents.Terminate();
        Assert.Equal((1, 0, 0), (trucks.FinalSpeed.Value, trucks.Capacity.Value, gain.Value));
    }
}
