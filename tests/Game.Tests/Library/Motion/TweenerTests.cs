using Engine;
using Varrow;

namespace Game.Tests.Library;

public sealed class TweenerTests : IDisposable
{
    private readonly GameRun _run = new();
    private readonly UiLabel _label;
    private readonly Tweener _tweener;

    public TweenerTests()
    {
        SceneObject place = SceneObject.NewRect("place");
        _label = place.Add<UiLabel>();
        _tweener = place.Add<Tweener>();
        _tweener.target = new(_label, nameof(UiLabel.Size));
        _tweener.startValue = new() { doubleValue = 10 };
        _tweener.endValue = new() { type = PrimitiveData.Type.Float, doubleValue = 20 };
        _tweener.ease = Ease.Linear;
    }

    public void Dispose() => _run.Dispose();

    [Fact]
    public void A_value_goes_its_way_and_can_be_stopped()
    {
        _tweener.Run();
        Assert.Equal(12.5f, After(0.25));
        _tweener.Run();
        Assert.Equal(15, After(0.5));
        _tweener.Resume();
        Assert.Equal(15, After(0.25));
        _tweener.Resume();
        Assert.Equal(20, After(1));
        _tweener.Restart();
        Assert.Equal(20, After(0.5));
    }

    [Fact]
    public void It_can_run_backwards_count_from_the_start_and_run_again()
    {
        (_tweener.from, _tweener.relative, _tweener.autoKill) = (true, true, false);
        _tweener.Run();
        Assert.Equal(25, After(0.25));
        Assert.Equal(10, After(1));
        _tweener.Restart();
        Assert.Equal(20, After(0.5));
        _tweener.Stop();
        Assert.Equal(20, After(0.5));
    }

    [Fact]
    public void Whole_numbers_stay_whole_and_flags_do_not_move()
    {
        PrimitiveData start = new() { type = PrimitiveData.Type.Int, doubleValue = 2.9 }, end = new() { type = PrimitiveData.Type.Int, doubleValue = 4 };
        Assert.Equal((2, 3, 4), (end.On(start, 0, false).Value, end.On(start, 0.6f, false).Value, end.On(start, 1, false).Value));
        _tweener.endValue.type = PrimitiveData.Type.Bool;
        _tweener.Run();
        _tweener.Restart();
        Assert.Contains("No tween created", Log.Lines[^1].Text);
    }

    private float After(double seconds)
    {
        _run.Frame(seconds);
        return _label.Size;
    }
}
