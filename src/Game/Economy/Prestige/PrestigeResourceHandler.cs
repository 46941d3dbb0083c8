using GameFrameworkV1;

namespace Brackwen.PrestigeFeature;

/// <summary>The player begins every factory level with the same amount of cash, whatever was left.</summary>
public sealed class PrestigeResourceHandler : AssetContent
{
    public double cash = 10000;

    [Saved("begun")] private bool _hasBegun;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(World.OnAfterPrestige, OnAfterPrestige);
    }

    protected override void DoResume()
    {
        base.DoResume();
        TakeOver();
    }

    /// <summary>Players from before there were machines have factory levels, but money that buys nothing here.</summary>
    private void TakeOver()
    {
        if (!_hasBegun && World.PrestigeIndex > 0) OnAfterPrestige();
        _hasBegun = true;
    }

    private void OnAfterPrestige()
    {
        World.SpendGold(World.Gold);
        World.AddGold(cash);
    }
}
