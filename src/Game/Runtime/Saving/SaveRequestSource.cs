namespace Brackwen;
/// <summary>Why a save is asked for. How urgent each reason is stands in content files.</summary>
public enum SaveRequestSource
{
    Prestige = 1,
    ReceivePowerup = 2,
    WorldSaveDirty = 10,
    /// <summary>A step of the tutorial.</summary>
    DoneTutStep = 20,
    ForTutorial = 21,
    UnlockMachine = 40,
    EvolveMachine = 41,
    UnlockManager = 42,
    UpgradeManager = 43,
    AcceptOrder = 44,
    ClaimOrder = 45,
    BuyForest = 46,
    BuyWorker = 47,
    BuyVehicle = 48,
    ReceiveChest = 49,
    OpenChest = 50,
    CancelOrder = 51,
    GamePassLevelUp = 60,
    ClaimEvent = 61,
    /// <summary>The first of three of the workshop.</summary>
    AcceptWSOrder = 70,
    ClaimWSOrder = 71,
    CancelWSOrder = 72,
    Gift = 80,
    Compensation = 81,
    UnlockBlueprint = 100,
    UpgradeBlueprint = 101,
    UnlockVillageBuilding = 110,
    UpgradeVillageBuilding = 111,
    HolidayItemPurchase = 150,
    RollDice = 200,
    Video = 9000,
    /// <summary>Something was bought for real money.</summary>
    IAP = 9001,
    /// <summary>The player quits the game.</summary>
    Forced = 9997,
    Pause = 9998,
    /// <summary>The program is paused, or the account changes.</summary>
    Manual = 9999,
}
