using Engine;
using Game.Tests.Content;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class ConditionTests
{
    [Theory]
    [InlineData(ValueOperator.Operator.Greater, 5, false)]
    [InlineData(ValueOperator.Operator.GEqual, 5, true)]
    [InlineData(ValueOperator.Operator.Equal, 5.0005, true)]
    [InlineData(ValueOperator.Operator.Equal, 5.002, false)]
    [InlineData(ValueOperator.Operator.Less, 5, false)]
    [InlineData(ValueOperator.Operator.LEqual, 5, true)]
    [InlineData(ValueOperator.Operator.NotEqual, 5.0005, false)]
    public void Numbers_are_compared(ValueOperator.Operator op, double value, bool expected) =>
        Assert.Equal(expected, new ValueOperator(op, 5).Meets(value));

    private const string Contents = """
        <CommonUpgradable id="saw"><costFormula><LinearFormula/></costFormula><valueFormula><LinearFormula/></valueFormula></CommonUpgradable>
        <CommonUpgradable id="plane" displayName="Plane">
          <costFormula><LinearFormula/></costFormula>
          <valueFormula><LinearFormula/></valueFormula>
        </CommonUpgradable>
        <ScriptableCondition id="ready" conditions="saw level GEqual 3; plane 0 GEqual 2"/>
        <ScriptableCondition id="always"/>
        """;

    [Fact]
    public void Several_comparisons_make_a_condition_that_tells_of_its_changes()
    {
        using ContentRun run = new(Contents);
        ScriptableCondition ready = run.Get<ScriptableCondition>("ready");
        Upgradable saw = run.Get<Upgradable>("saw"), plane = run.Get<Upgradable>("plane");
        List<bool> heard = [];
        ready.Changed += () => heard.Add(ready.Meets);
        Assert.Equal((false, true), (ready.Meets, run.Get<ScriptableCondition>("always").Meets));
        saw.SetLevel(2);
        Assert.Empty(heard);
        saw.SetLevel(4);
        Assert.Equal("Plane Level 2: 1 GEqual 2 => False", ready.Description);
        plane.Upgrade();
        saw.ResetLevel();
        Assert.Equal([false, true, false], heard);
    }

    [Theory]
    [InlineData("", "False True")]
    [InlineData("ignoreWhenMeets='false'", "False True False")]
    public void A_scene_hears_whether_a_condition_is_met(string until, string expected)
    {
        using ContentRun run = new(Contents);
        ContentFolder.Put("trigger.xml", $"""
            <Object id="trigger">
              <Recorder id="record"/>
              <ConditionTrigger {until} trigger="record.Hear($value)"><condition conditions="@probe/probe#saw 0 GEqual 3"/></ConditionTrigger>
            </Object>
            """);
        Recorder record = Assets.Load<SceneObject>("trigger")!.Clone().Get<Recorder>()!;
        run.Frame();
        Upgradable saw = run.Get<Upgradable>("saw");
        saw.SetLevel(3);
        saw.ResetLevel();
        record.Object.Active = false;
        saw.SetLevel(3);
        Assert.Equal(expected, string.Join(' ', record.Heard));
    }
}

internal sealed class Recorder : SceneComponent
{
    public List<bool> Heard { get; } = [];

    public void Hear(bool value) => Heard.Add(value);
}
