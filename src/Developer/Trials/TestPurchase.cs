/*
 * Sells level-ups while the component is enabled. OnEnabled builds a consumer from the price and
 * the level and shows it in the view; each successful spend then raises the level by one call.
 */
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace Brackwen;

/// <summary>Sells levels, for trying out how prices look and are paid.</summary>
public sealed class TestPurchase : SceneComponent
{
    [Needed] public LevelCSO level = null!;
    [Needed] public ISpendablesConsumerView view = null!;
    public SpendablesConfig_Leveling price = new();

    private RuntimeSpendablesConsumer? _consumer;

    protected override void OnEnabled()
    {
        IContentFunctioningContext context = level.Context;
        _consumer = new(context, new SpendablesProducer_Leveling(price, level), []);
        _consumer.OnSpendSuccess += OnSpendSuccess;
        view.Setup(_consumer);
    }

    protected override void OnDisabled()
    {
        // The view lets go before the consumer that it was set up with is destroyed.
        view.TearDown();
        _consumer!.Destroy();
    }

    private void OnSpendSuccess(ISpendablesConsumer consumer) => level.LevelUp();
}
