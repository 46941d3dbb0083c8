using Engine;
using OstrelExtra;
using OstrelExtra.DataArchitecture;

namespace Game.Tests.Library;

/// <summary>Values made of others: combined, compared, chased.</summary>
public sealed class FollowingValueTests : IDisposable
{
    private readonly GameRun _run = new();

    public void Dispose() => _run.Dispose();

    [Theory]
    [InlineData(CombinerType.Sum, 6, "1 + sum(variables) = 6")]
    [InlineData(CombinerType.Product, 6, "1 * product(variables) = 6")]
    [InlineData(CombinerType.SubOneSum, 4, "1 + sum(variables - 1) = 4")]
    [InlineData(CombinerType.AddOneProduct, 12, "1 * product(variables + 1) = 12")]
    public void A_combiner_is_made_of_what_it_names(CombinerType type, double expected, string formula)
    {
        ContentFolder.Put("sums.xml", $"""
            <Assets>
              <ScriptableCombinerDouble id="all" constant="1" variables="a; b; all" type="{type}"/>
              <ScriptableDouble id="a" value="2"/>
              <ScriptableDouble id="b" value="3"/>
            </Assets>
            """);
        ScriptableCombinerDouble all = Assets.Load<ScriptableCombinerDouble>("sums#all")!;
        all.variables.Remove(all);
        all.Recalculate();
        int told = 0;
        all.OnValueChanged += () => told++;
        Assert.Equal((expected, formula), (all.Value, all.GetFormulaString()));

        Assets.Load<ScriptableDouble>("sums#b")!.Value = 1;
        Assert.Equal(1, told);
        Assert.NotEqual(expected, all.Value);
        double made = all.Value;
        all.Value = 100;
        Assert.Equal(made, all.Value);
        Assert.Contains("You can't change combiner value directly", Log.Lines[^1].Text);
    }

    [Fact]
    public void A_comparison_tells_when_its_result_turns()
    {
        Comparison comparison = new() { relation = ComparisonOperator.Greater, a = 1, b = 2 };
        int told = 0;
        comparison.OnResultChanged += () => told++;
        comparison.A = 3;
        comparison.A = 4;
        Assert.Equal((1, true), (told, comparison.IsTrue));
        comparison.Relation = ComparisonOperator.Less;
        Assert.Equal((2, false), (told, comparison.IsTrue));
    }

    [Fact]
    public void A_comparison_follows_the_values_of_others_while_it_is_set_up()
    {
        ScriptableInt logs = new();
        ValueComparison<ScriptableIntValueWrapper, ScriptableIntValueWrapper> enough = new()
        {
            relation = ComparisonOperator.GEqual,
            a = { data = logs },
            b = { constant = 5, useConstant = true, data = logs },
        };
        int told = 0;
        enough.Setup();
        enough.OnResultChanged += () => told++;
        Assert.False(enough.IsTrue);
        logs.Value = 5;
        Assert.Equal((1, true), (told, enough.IsTrue));
        enough.a.OnDataChanged(1);
        enough.CleanUp();
        logs.Value = 0;
        Assert.Equal(1, told);
    }

    [Fact]
    public void A_slider_knows_how_far_a_value_lies_along_its_range()
    {
        MonoSlider slider = new SceneObject().Add<MonoSlider>();
        List<float> heard = [];
        slider.OnValueChanged += () => heard.Add(slider.Value);
        slider.Range = new(0, 10);
        slider.Slider = 0.5f;
        slider.Value = 15;
        Assert.Equal(1, slider.Slider);
        slider.Slider = 1.5f;
        Assert.Equal(1, slider.Slider);
        slider.Range = new(3, 3);
        Assert.Equal(0, slider.Slider);
        Assert.Equal([0, 5, 10, 10, 3], heard);
    }

    [Fact]
    public void Values_chase_their_targets_and_stay_there()
    {
        SceneObject place = new("chase");
        MonoChaseFloat number = place.Add<MonoChaseFloat>();
        MonoChaseSlider slider = place.Add<MonoChaseSlider>();
        (number.ChaseSpeed, number.TargetValue) = (2, 1);
        (slider.ChaseSpeed, slider.TargetSlider, slider.Range) = (0.5f, 7, new(0, 100));
        int told = 0;
        number.OnValueChanged += () => told++;
        _run.Play(0.3);
        Assert.Equal(0.6f, number.Value, 0.001f);
        Assert.Equal(15, slider.Value, 0.01f);
        _run.Play(3);
        Assert.Equal((1f, 100f), (number.Value, slider.Value));
        Assert.InRange(told, 5, 6);
    }

    [Fact]
    public void A_set_tells_what_comes_and_goes_once()
    {
        GameObjectRuntimeSet trucks = new();
        SceneObject truck = new();
        int told = 0;
        trucks.OnSetChanged += () => told++;
        trucks.Add(truck);
        trucks.Add(truck);
        Assert.Equal((1, 1), (trucks.list.Count, told));
        trucks.Remove(truck);
        trucks.Remove(truck);
        Assert.Equal((0, 2), (trucks.list.Count, told));
    }
}
