using Brackwen.OrderFeature;
using OstrelExtra;

namespace Varrow.Idle;

// When waits were last skipped. The features that offer it keep these times; here they last.
public sealed partial class WorldMisc
{
    /// <summary>No skip lies further ahead than this: the clock was wrong when it was noted.</summary>
    private const double LongestLead = 86_400;

    /// <summary>Seconds between two looks at what waits.</summary>
    private const float Interval = 1;

    [field: SavedMoment("LastTime_NewOrderSkip")] public double LastTime_NewOrderSkip { get; set; }

    /// <summary>Runs out while the player has no order of a customer.</summary>
    [field: Saved("Cooldown_NewOrderSkip")] public double Cooldown_NewOrderSkip { get; set; }

    /// <summary>When a flash sale was last started or turned down.</summary>
    [field: SavedMoment("LastTime_FlashSaleActivate")] public double LastTime_FlashSaleActivate { get; set; }

    [field: Saved("LastTime_FlashSaleActivateFlag")] public bool LastTime_FlashSaleActivateFlag { get; set; }

    [field: SavedMoment("LastTime_ConstructionSiteSkip")] public double LastTime_ConstructionSiteSkip { get; set; }

    [field: SavedMoment("LastTime_ConstructionOrderSkip")] public double LastTime_ConstructionOrderSkip { get; set; }

    /// <summary>Runs out while the player has taken no order of the workshop.</summary>
    [field: Saved("Cooldown_ConstructionOrderSkip")] public double Cooldown_ConstructionOrderSkip { get; set; }

    [field: SavedMoment("LastTime_ConstructionSkip")] public double LastTime_ConstructionSkip { get; set; }

    /// <summary>The times go by the game's clock.</summary>
    [field: Saved("HasMigratedTimeSystem")] public bool HasMigratedTimeSystem { get; set; }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(EventDispatcher.News(EventType.IapRestoreFinish), OnPurchasesRestored);
    }

    protected override void DoResume()
    {
        base.DoResume();
        HasMigratedTimeSystem = true;
        Listen(Updater.Every(Interval, realtime: true), CoolDown);
        CheckVIPGift_Instant();
        EnsureTimes();
    }

    private void CoolDown()
    {
        if (Cooldown_NewOrderSkip > 0 && !World.OrderManager.HasCustomerOrder()) Cooldown_NewOrderSkip -= Interval;
        if (Cooldown_ConstructionOrderSkip > 0 && World.ConstructionManager?.OrderModule.Orders.All(order => order.IsPending) == true)
            Cooldown_ConstructionOrderSkip -= Interval;
    }

    protected override void DoLoad(PersistentData data)
    {
        if (data.Count > 0 && !HasMigratedTimeSystem) MigrateTimes();
    }

    private void EnsureTimes()
    {
        double latest = CurrentTime + LongestLead;
        LastTime_ConstructionOrderSkip = Ensure(LastTime_ConstructionOrderSkip, nameof(LastTime_ConstructionOrderSkip));
        LastTime_NewOrderSkip = Ensure(LastTime_NewOrderSkip, nameof(LastTime_NewOrderSkip));
        LastTime_FlashSaleActivate = Ensure(LastTime_FlashSaleActivate, nameof(LastTime_FlashSaleActivate));
        LastTime_ConstructionSiteSkip = Ensure(LastTime_ConstructionSiteSkip, nameof(LastTime_ConstructionSiteSkip));
        LastTime_ConstructionSkip = Ensure(LastTime_ConstructionSkip, nameof(LastTime_ConstructionSkip));

        double Ensure(double time, string name)
        {
            if (time <= latest) return time;
            Logger.Log<WorldMisc>("Ensured time of " + name);
            return latest;
        }
    }

    /// <summary>Versions before 1.12 went by the device's clock: what has passed since then stays the same.</summary>
    private void MigrateTimes()
    {
        HasMigratedTimeSystem = true;
        Logger.Log<WorldMisc>("TimeMigration Converting...");
        double shift = CurrentTime - CurrentTimeOld;
        LastTime_NewOrderSkip += shift;
        LastTime_FlashSaleActivate += shift;
        LastTime_ConstructionSiteSkip += shift;
        LastTime_ConstructionSkip += shift;
    }
}
