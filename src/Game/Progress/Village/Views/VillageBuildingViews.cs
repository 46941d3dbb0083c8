using GameFrameworkV1;
using KZRA.Core.MVC;
using OstrelExtra;
using Varrow;
using Village;

/// <summary>A house of the village: in lists, in its sheet, and what stands in the world.</summary>
public sealed class VillageBuildingView2 : View<VillageBuilding>, IIntervalUpdatee
{
    private const float Interval = 1;

    public bool Unlocked => Data is { IsUnlocked: true };

    public int Level => Data?.CurrentLevel ?? 0;

    public bool CanUnlock => Data is { IsUnlocked: false, CanUnlock: true };

    /// <summary>Something can be done about it.</summary>
    public bool Noti => Data is { HasNoti: true };

    public double Income => Data?.CollectCoinFinal ?? 0;

    /// <summary>How full it is, 0 to 1.</summary>
    public float CollectProgress => Data is { IsUnlocked: true } house ? Math.Clamp(house.CollectRatio, 0, 1) : 0;

    public double XP => Data?.XP ?? 0;

    /// <summary>In experience.</summary>
    public double LevelCost => Data?.Price ?? 0;

    /// <summary>By how much the coins of a full house rise.</summary>
    public double IncomeGain => Data is { MaxUpgraded: false } house ? house.CollectCoinAt(house.CurrentLevel + 1) - Income : 0;

    public bool MeetsUpgradeRequirement => Data is { CanPayLevel: true };

    public bool MaxUpgraded => Data is { MaxUpgraded: true };

    public void OnLevelUpPressed() => Data?.BuyLevel();

    public void OpenSheet() => SheetController.Instance?.Show(Data!.SheetData);

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry) => TriggerChanged("time");

    protected override void Follow(VillageBuilding data)
    {
        Listen(data.OnUnlockChanged, TriggerChangedAll);
        Listen(data.OnCollect, TriggerChanged_Dynamic);
        Listen(data.OnChanged, TriggerChanged_Dynamic);
        Updater.RegisterInterval(this, Interval);
        EndWith(() => Updater.UnregisterInterval(this));
    }
}

/// <summary>What a house raises elsewhere, now and one level later.</summary>
public sealed class VillageBuildingBonusView : View<VillageBuildingBonus>
{
    public string BonusDescription => Data?.BonusEndpoint.DisplayConfig.DisplayText ?? "";

    public string BonusValueString => Format(Data);

    public string NextBonusValueString => Format(Data?.NextBonusValue);

    public bool HasNext => Data is { HasNextBonusValue.Value: true };

    protected override void Follow(VillageBuildingBonus data) => Listen(data, TriggerChanged_Dynamic);

    private string Format(INumber? value) => value == null ? "" : Data!.BonusEndpoint.DisplayConfig.FormatValue(value.Value);
}
