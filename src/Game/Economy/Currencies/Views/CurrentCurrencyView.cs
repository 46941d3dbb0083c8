using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>How much a world has: the one where the player is at the set-up, until another is set.</summary>
public sealed class CurrentCurrencyView : CurrencyView
{
    private INumber? _tracked;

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
        Track(world?.AmountOf(Currency));
        if (world != null) Show();
    }

    private void Track(INumber? amount)
    {
        _tracked.Follow(Show, false);
        _tracked = amount;
        _tracked.Follow(Show);
    }

    private void Show() => SetAmount(_tracked?.Value ?? 0);
}
