using GameFrameworkV1;

namespace Brackwen.PrestigeFeature;

/// <summary>The player begins every factory level with the same amount of cash, whatever was left.</summary>
public sealed class PrestigeResourceHandler : AssetContentSaveless
{
    public double cash = 10000;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (World != null) World.OnAfterPrestige += OnAfterPrestige;
    }

    protected override void DoStop()
    {
        base.DoStop();
        if (World != null) World.OnAfterPrestige -= OnAfterPrestige;
    }

    private void OnAfterPrestige()
    {
        World!.SpendGold(World.Gold);
        World.AddGold(cash);
    }
}
