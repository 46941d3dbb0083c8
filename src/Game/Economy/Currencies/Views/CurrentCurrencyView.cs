using Engine;

namespace Varrow.Idle;

/// <summary>How much a world has: the one where the player is at the set-up, until another is set.</summary>
public sealed class CurrentCurrencyView : CurrencyView
{
    private World? _trackingWorld;

    public override void Setup(Currency data)
    {
        base.Setup(data);
        SetToWorld(GameplayVariables.Instance.GetActiveWorld());
    }

    public override void TearDown()
    {
        base.TearDown();
        Track(null);
    }

    public void SetToWorld(World? world)
    {
        Track(world);
        if (_trackingWorld != null) SetAmount(_trackingWorld.GetCurrency(Currency));
    }

    private void Track(World? world)
    {
        if (_trackingWorld.Exists()) _trackingWorld.OnCurrencyChanged -= OnCurrencyChanged;
        _trackingWorld = world.OrNull();
        if (_trackingWorld != null) _trackingWorld.OnCurrencyChanged += OnCurrencyChanged;
    }

    private void OnCurrencyChanged(World world, Currency currency)
    {
        if (currency == Currency) SetAmount(world.GetCurrency(currency));
    }
}
