using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Shop;
using Varrow;

/// <summary>Chests of one kind as the first versions of the game saved them. Nobody writes them any more.</summary>
public sealed class OldChestSaveData : IDataPersistent
{
    public ChestType type;

    /// <summary>Their record is called so.</summary>
    public string id = "";

    public string Key => id;

    public ChestType ChestType => type;

    public int ChestNum { get; private set; }

    /// <summary>The day of the month to which <see cref="DailyCount"/> belongs.</summary>
    public int ActiveDay { get; private set; }

    public int DailyCount { get; private set; }

    public double NextRewardTime { get; private set; }

    /// <summary>How many videos were watched for it.</summary>
    public double CompletedTaskCount { get; private set; }

    public void SavePersistentData(PersistentData data) { }

    public void LoadPersistentData(PersistentData data)
    {
        ChestNum = data.Get(nameof(ChestNum), 0);
        ActiveDay = data.Get(nameof(ActiveDay), 0);
        DailyCount = data.Get(nameof(DailyCount), 0);
        NextRewardTime = data.Get(nameof(NextRewardTime), 0d);
        CompletedTaskCount = data.Get(nameof(CompletedTaskCount), 0d);
    }
}

/// <summary>Makes today's chests of old ones: closed ones stay closed, watched videos count, and so does what was free today.</summary>
public static class SyncNewChestWithOldChestData
{
    public static void Sync(RewardManager rewards)
    {
        foreach (OldChestSaveData old in rewards.oldChests)
        {
            if (rewards.GetNewChest(old.ChestType) is not { } chest) continue;
            if (old.ChestNum > 0) chest.AddChest(old.ChestNum);
            if (old.CompletedTaskCount >= 1) chest.GetChild<ChestRVCSO>()?.WatchedRVCount.SetCurrentValue(Math.Floor(old.CompletedTaskCount));
            if (old.ActiveDay == WallClock.Now.Day) SyncShop(rewards, chest, old);
        }
    }

    private static void SyncShop(RewardManager rewards, ChestCSO chest, OldChestSaveData old)
    {
        if (rewards.FindBeside<ShopItemChestCSO>().FirstOrDefault(item => item.Chest == chest)?.Buyers[0].Limit is not { } limit) return;
        limit.dailyCountCso.SetCurrentValue(old.DailyCount);
        if (old.NextRewardTime > GameplayStatics.CurrentTime) limit.CooldownUntilTime.SetUntilTime(old.NextRewardTime);
    }
}
