/*
 * Plays effects in an open scene made from the game's effects template, and checks which text they
 * carry, when a sum stays unwritten and how a finished effect comes back from its pool. xUnit
 * makes a new instance for each case and disposes it afterwards, so no case sees the effects of
 * another. Effects are reached through the static FXController.Current, which needs the scene to
 * be open first.
 */
using Engine;
using Game.Tests.Library;
using OstrelExtra;
using OstrelExtra.Pooling;
using Varrow.Idle;

namespace Game.Tests.Runtime;

public sealed class EffectTests : IDisposable
{
    private readonly OpenScene _scene = new("""<AssetManagerInstanceBinder assetManager="@assets/library#library"/><Use template="@game/effects#effects"/>""");

    private static FXController Effects => FXController.Current!;

    public void Dispose() => _scene.Dispose();

    [Theory]
    [InlineData(Currency.Gold, 1234, "+1.2k")]
    [InlineData(Currency.Diamond, 5, "+5")]
    [InlineData(Currency.Diamond, 0, "")]
    [InlineData(Currency.Reputation, 5, null)]
    public void Earnings_rise_with_their_sum(Currency currency, double value, string? text)
    {
        ParticleEffect? effect = Effects.SpawnCurrencyFX(currency, new(1, 2, 3), value, null);
        Assert.Equal(text, TextOf(effect));
        if (effect != null) Assert.Equal(new Vector3(1, 2, 3), effect.Transform.Position);
    }

    [Fact]
    public void Of_two_sums_on_one_another_only_the_first_is_written()
    {
        // The second place is about 2.2 from the first and gets an empty text; the third is 9 away
        // and gets its own.
        Vector3[] places = [new(0, 0, 0), new(2, 0, 1), new(9, 0, 0)];
        // The second round expects the same texts, so three seconds must be enough for the first
        // sums to stop counting.
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(["+5", "", "+5"], places.Select(static place => TextOf(Effects.SpawnCashFX(place, 5, null))));
            _scene.Wait(3);
        }
    }

    [Fact]
    public void Effects_end_by_themselves_and_are_used_again()
    {
        ParticleEffect first = Effects.SpawnEvolveFX(null, default, default)!;
        Assert.Same(first, Assert.Single(Effects.LiveFXs));
        _scene.Wait(2);
        Assert.Empty(Effects.LiveFXs);
        // The same instance proves reuse, which an equal new effect would not.
        Assert.Same(first, Effects.SpawnEvolveFX(null, default, default));

        Effects.ClearAll();
        _scene.Wait(0.05);
        Assert.False(first.Exists());
        Assert.Equal(0, Pooling.GetOrCreatePool(Effects.machineEvolveFX!, true)!.InstancedCount);
        Effects.Enabled = false;
        Assert.Null(Effects.SpawnEvolveFX(null, default, default));
    }

    /// <summary>
    /// Null means no effect, no text setter or a target that is no WorldLabel, while an empty
    /// string is a label with nothing written.
    /// </summary>
    private static string? TextOf(ParticleEffect? effect) => (effect?.GetInChildren<BigTextSetter>()?.TargetComponent as WorldLabel)?.Text;
}
