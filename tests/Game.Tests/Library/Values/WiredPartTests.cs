using Engine;
using OstrelExtra;

namespace Game.Tests.Library;

public class WiredPartTests
{
    [Theory]
    [InlineData(NumberTransformer.Type.Round, 2.5, 0, 0, 2)]
    [InlineData(NumberTransformer.Type.RoundPoints, 0.25, 1, 0, 0.2)]
    [InlineData(NumberTransformer.Type.Modulus, -5, 3, 0, -2)]
    [InlineData(NumberTransformer.Type.Lerp, 0.5, 10, 20, 15)]
    [InlineData(NumberTransformer.Type.InverseLerp, 25, 10, 20, 1)]
    [InlineData(NumberTransformer.Type.Fraction, -2.75, 0, 0, -0.75)]
    [InlineData(NumberTransformer.Type.Curve, 3, 0, 0, 3)]
    public void Numbers_go_through_steps(NumberTransformer.Type type, double value, double a, double b, double expected)
    {
        using GameRun run = new();
        NumberTransformer steps = new SceneObject().Add<NumberTransformer>();
        steps.transformations.Add(new() { type = type, a = a, b = b });
        int whole = 0;
        steps.onValueInt.Add(i => whole = i);
        steps.TransformDouble(value);
        Assert.Equal(expected, steps.Calculate(value), 12);
        Assert.Equal((int)expected, whole);
    }

    [Fact]
    public void Colours_change_only_in_the_chosen_channels()
    {
        using GameRun run = new();
        ColorTransformer steps = new SceneObject().Add<ColorTransformer>();
        ColorTransformer.Channel two = ColorTransformer.Channel.R | ColorTransformer.Channel.G;
        steps.transformations.Add(new() { type = ColorTransformer.Type.Clamp, a = 0.2f, b = 0.8f, channels = two });
        steps.transformations.Add(new() { type = ColorTransformer.Type.AddColor, ca = new(0, 0, 0.5f, 0) });
        Assert.Equal(new(0.2f, 0.8f, 0.6f, 1), steps.Calculate(new(0.1f, 0.9f, 0.1f)));
    }

    [Theory]
    [InlineData(PositionChangePasser.ChangeValue.Dist, 4, 4)]
    [InlineData(PositionChangePasser.ChangeValue.SqrDist, 2, 4)]
    public void Small_moves_add_up(PositionChangePasser.ChangeValue value, int steps, float told)
    {
        using GameRun run = new();
        PositionChangePasser passer = new SceneObject().Add<PositionChangePasser>();
        (passer.changeValue, passer.threshold) = (value, 2);
        List<float> numbers = [];
        passer.onChanged_Number.Add(numbers.Add);
        for (int i = 0; i < steps; i++)
        {
            Assert.Empty(numbers);
            passer.Transform.Position += Vector3.Right;
            passer.Work(0.1f);
        }
        Assert.Equal([told], numbers);
    }

    [Fact]
    public void Only_chosen_changes_of_a_place_count()
    {
        using GameRun run = new();
        SceneObject cart = new("cart"), load = new("load", cart);
        TransformChangePasser passer = load.Add<TransformChangePasser>();
        passer.transformProperty = TransformProperty.Position;
        int changes = 0;
        passer.onChanged.Add(() => changes++);
        load.Transform.LocalEulerAngles = new(0, 90, 0);
        passer.Work();
        Assert.Equal(0, changes);
        cart.Transform.Position = Vector3.Up;
        passer.Work();
        passer.Work();
        Assert.Equal(1, changes);
    }

    [Fact]
    public void Children_are_counted_when_they_come_and_when_they_are_destroyed()
    {
        using GameRun run = new();
        SceneObject shelf = new("shelf");
        TransformChildChangePasser passer = shelf.Add<TransformChildChangePasser>();
        List<int> counts = [];
        int empty = 0;
        passer.childCountEvent.Add(counts.Add);
        passer.onCountEntries.Add(new() { count = 0 });
        passer.onCountEntries[0].onCount.Add(() => empty++);
        SceneObject first = new("a", shelf), second = new("b", shelf);
        first.DestroyNow();
        second.Destroy();
        Assert.Equal(0, empty);
        run.Frame(0.1);
        Assert.Equal([1, 2, 1, 0], counts);
        Assert.Equal(1, empty);
    }

    [Fact]
    public void A_row_of_waits_tells_of_each()
    {
        using GameRun run = new();
        DelayRunner row = new SceneObject().Add<DelayRunner>();
        row.waits.Add(new() { type = DelayRunner.Type.Seconds, seconds = 0.5f });
        row.waits.Add(new() { type = DelayRunner.Type.FrameCount, frameCount = 3 });
        List<string> news = [];
        row.onBegin.Add(() => news.Add("begin"));
        row.onAfterEntry.Add(() => news.Add($"{FrameTime.Seconds:0.0}"));
        row.onEnd.Add(() => news.Add("end"));
        row.Run();
        run.Play(1);
        Assert.Equal(["begin", "0.5", "0.7", "end"], news);
    }

    [Fact]
    public void The_end_of_an_effect_is_told_when_its_last_particle_is_gone()
    {
        using GameRun run = new();
        SceneObject fountain = new("fountain");
        ParticleEffect effect = fountain.Add<ParticleEffect>(), spray = new SceneObject("spray", fountain).Add<ParticleEffect>();
        (effect.Duration, effect.Rate, spray.Duration, spray.Burst, spray.Life) = (0.5f, 4, 0.1f, 1, new(2, 2));
        ParticlesWrapper wrapper = fountain.Add<ParticlesWrapper>();
        wrapper.ps = effect;
        List<string> news = [];
        wrapper.Play();
        wrapper.OnStop(_ => news.Add("stopped"));
        wrapper.OnComplete(_ => news.Add("complete"));
        wrapper.OnEmit((_, _) => news.Add("born"));
        run.Frame(0.3);
        run.Frame(0.3);
        run.Frame(0.3);
        Assert.Equal(["born", "stopped"], news);
        run.Play(1.5, 0.3);
        Assert.Equal("complete", news[^1]);

        // Listened to as a family, the spray belongs to the fountain.
        MultipleParticlesListener family = new SceneObject("family").Add<MultipleParticlesListener>();
        fountain.Transform.SetParent(family.Transform);
        (family.Enabled, family.autoSearchOnEnable) = (false, true);
        family.Enabled = true;
        Assert.Equal([effect], family.particles);
    }

    [Theory]
    [InlineData(0.5f, false, 18)]
    [InlineData(0.5f, true, 16)]
    [InlineData(2, false, 16)]
    public void A_wanted_area_stays_in_the_view(float aspect, bool isMax, float halfHeight)
    {
        using GameRun run = new();
        SceneCamera camera = new SceneObject().Add<SceneCamera>();
        camera.Aspect = aspect;
        CameraMaintainer maintainer = camera.Object.Add<CameraMaintainer>();
        maintainer.isMax = isMax;
        maintainer.Scale = 1;
        Assert.Equal(halfHeight, camera.HalfHeight, 3);
        maintainer.Scale = 2;
        Assert.Equal(2 * halfHeight, camera.HalfHeight, 3);
    }
}
