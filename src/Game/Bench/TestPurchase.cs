/*
 * Ties a price to a level while enabled: the view shows a consumer built on that price, and a
 * successful payment raises the level. OnDisabled takes this apart in the reverse order, view
 * first.
 */
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace Brackwen;

/// <summary>Sells levels, for trying out how prices look and are paid.</summary>
public sealed class TestPurchase : SceneComponent
{
    [Needed] public LevelCSO? level;
    [Needed] public ISpendablesConsumerView? view;
    public SpendablesConfig_Leveling price = new();

    private NumberByValueCSO? _level;
    private RuntimeSpendablesConsumer? _consumer;

    protected override void OnEnabled()
    {
        IContentFunctioningContext context = level!.Context;
        _level = new(context.Domain, level);
        _consumer = new(context, new SpendablesProducer_Leveling(price, _level), []);
        // Subscribed before the view gets the consumer, so no payment made through it is missed.
        _consumer.OnSpendSuccess += OnSpendSuccess;
        view!.Setup(_consumer);
    }

    protected override void OnDisabled()
    {
        view!.TearDown();
        _consumer!.Destroy();
        _level!.Dispose();
    }

    private void OnSpendSuccess(ISpendablesConsumer consumer) => level!.LevelUp();
}
