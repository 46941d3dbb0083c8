/*
 * Gives 0 while the flash sale flag is true, and otherwise the wait that
 * OrderManager.GetWaitTimeFinal reckons from the order parameters of the shown world. DoResume
 * picks those parameters. Sources and LiveSources name the inputs on which the value depends.
 */
using Engine;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>Seconds between two offers in the world where the player is; none during a flash sale.</summary>
public sealed class SawmillOrderCooldownCSO : AGameStateDoubleCSO
{
    [Needed] public BoolCSO isFlashSalePlaying = null!;

    private OrderParameters? _followed;

    protected override IEnumerable<ValueCSO?> Sources => [isFlashSalePlaying];

    protected override IEnumerable<IReactive?> LiveSources => _followed == null ? []
        : [_followed.WaitReduction, _followed.VillageBuildingWaitReduction, _followed.WaitReductionNew, _followed.WaitTimeMult];

    protected override double DoCalculateCurrentValue() => isFlashSalePlaying.Value ? 0 : OrderManager.GetWaitTimeFinal(_followed);

    protected override void DoResume()
    {
        // Set before the base call, so that whatever reads LiveSources from there on sees this
        // world's parameters. With no world shown it is null, and LiveSources is empty.
        _followed = World.Shown?.OrderManager.OrderParameters;
        base.DoResume();
    }
}
