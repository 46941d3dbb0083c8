using Engine;
using Game.Tests.Content;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Economy;

public class ValueTriggerTests
{
    [Fact]
    public void A_formula_follows_its_numbers_between_setup_and_teardown()
    {
        using ContentRun run = new("""
            <FormularizedValueTrigger id="rich" formula="(gold > 9) &amp; open">
              <entries><Entry id="gold" valueTrigger="purse"/><Entry id="open" condition="opened"/></entries>
            </FormularizedValueTrigger>
            <ScriptableSingleValueTrigger id="purse"/>
            <ScriptableSingleValueTrigger id="door"/>
            <ScriptableCondition id="opened" conditions="door 0 Equal 1"/>
            <SimpleSetupCSO id="setup" setupTargets="rich"/>
            """);
        FormularizedValueTrigger rich = Assets.Find<FormularizedValueTrigger>("rich")!;
        ScriptableSingleValueTrigger purse = Assets.Find<ScriptableSingleValueTrigger>("purse")!,
            door = Assets.Find<ScriptableSingleValueTrigger>("door")!;
        List<double> told = [];
        rich.ValueChanged += (_, value) => told.Add(value);
        purse.SetValue(10);
        Assert.Empty(told);
        door.SetValue(1);
        purse.SetValue(11);
        purse.SetValue(3);
        Assert.Equal([1, 0], told);
        run.Contents.Terminate();
        purse.SetValue(20);
        Assert.Equal((0, "Value 0", 2), (rich.Value, rich.GetDescription(0, 5), told.Count));
    }

    [Fact]
    public void Facts_about_the_world_follow_the_player()
    {
        using ContentRun run = new("""<World id="hall" hasFirstPerson="true"/><WorldValueTrigger id="facts"/>""");
        WorldValueTrigger facts = Assets.Find<WorldValueTrigger>("facts")!;
        World hall = run.Get<World>();
        facts.Setup();
        facts.Setup();
        Assert.Equal([-1, 0, 1, 1, 0, 1, 0, 0], Enumerable.Range(0, 8).Select(facts.GetValue));
        List<(int, double)> told = [];
        facts.ValueChanged += (category, value) => told.Add((category, value));
        GameplayVariables.Instance.SetActiveWorld(hall);
        Assert.Equal([(0, 0), (1, 0), (2, 1), (3, 1), (4, 0), (5, 1), (6, 1)], told);
        hall.GameEvent = new();
        GameplayVariables.Instance.SetActiveWorld(hall);
        Assert.Equal([(0, 0), (1, 1), (2, 0), (3, 0), (4, 1), (5, 0), (6, 1)], told.Skip(7));
    }
}
