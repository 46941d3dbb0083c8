using BoardGame.RollDice;
using Brackwen.OrderFeature;
using Game.Tests.Factory;
using GameFrameworkV1;
using Shop;
using Varrow;
using Varrow.Idle;
using static Game.Tests.Runtime.PlayerDiary;

namespace Game.Tests.Runtime;

/// <summary>Plays Cactus Creek as <see cref="ScriptedPlayer"/> plays the factory: one thing a second, and the rest goes into the cheapest levels.</summary>
internal sealed class CreekPlayer(WholeGame game) : WorldPlayer(game, WholeGame.West)
{
    private readonly CommonUpgradable[] _crews = [.. Contents<CommonUpgradable>().Where(static thing => !thing.hidden)];
    private readonly ShopItemChestCSO _saddlebag = Contents<ShopItemChestCSO>().First(static item => item.Name == "free-saddlebag");
    private readonly Mission2SetProcessorLTE _packs = Contents<Mission2SetProcessorLTE>().Single();

    private double _income;

    /// <summary>All nuggets that came in, whatever became of them.</summary>
    public double Earned { get; private set; }

    public int Owned => Machines.Count(static machine => machine.UnlockModule.IsUnlocked.Value);

    /// <summary>Seconds of play that would have brought as much as the player was paid for the latest time away.</summary>
    public double NightPay { get; private set; }

    public bool ThrowsDice { get; init; }

    private static World Creek => WholeGame.West;

    private static OrderManager Orders => (OrderManager)Creek.OrderManager!;

    public void Enter()
    {
        GameplayStatics.RequestWorldSwitch(Creek, null);
        game.Until(static () => Creek.Activated && !GameplayStatics.IsSwitchingWorld);
        // As whoever joins an event
        Creek.EnsureGold(50);
        Creek.GetRawLogSet()!.Storages[0].ReplacePackages([.. Enumerable.Range(0, 5).Select(_ => Creek.Compositions!.TreeSystem.DefaultTree!.CreatePackageData())]);
        Creek.ContentReferencing!.CurrencyCash!.OnAmountChanged += (_, change) => Earned += Math.Max(0, change);
    }

    public void Leave(double hours)
    {
        game.Leave(hours * 3600);
        Diary.BeginVisit(hours * 3600);
    }

    public void Play(double seconds)
    {
        for (; seconds > 0; seconds--)
        {
            double before = Earned;
            for (int i = 0; i < 10; i++) game.Frame();
            _income += (Earned - before - _income) / Remembered;
            _ = TakeNightPay() || ClosePopup() || OpenBox() || ClaimOrder() || ClaimGoal() || Hire() || BuyMachine() || AcceptOrder() || HireCrew() || OpenSaddlebag() || ThrowDice() || BuyLevels();
            Diary.PassSecond(Describe);
        }
    }

    private static IEnumerable<T> Contents<T>() where T : AssetContent =>
        GameplayStatics.GameDomain!.GetAllAssetContents().OfType<T>().Where(static content => content.World == Creek);

    private string Describe() => $"{Creek.Gold:0.0e0} nuggets, {_income:0.0e0} a second. "
        + string.Join("; ", Creek.Mission2Manager!.OpenDatas.Select(static goal => $"{goal.GetDescription()} {goal.CurrentValue - goal.InitialValue:0}/{goal.TargetValue:0}"));

    private bool TakeNightPay()
    {
        if (OfflinePopupController.Instance?.Container?.Current is not OfflinePopup { Data: { } night } popup) return false;
        NightPay = night.bonus / _income;
        popup.Continue();
        return true;
    }

    private static bool ClosePopup()
    {
        if (PopupController.Instance?.Container?.Current is not { } popup) return false;
        popup.OnCloseButtonClicked();
        return true;
    }

    private bool ClaimOrder()
    {
        if (Orders.Orders.FirstOrDefault(static order => order is { IsFulfilled: true, isClaimed: false }) is not { } done) return false;
        done.Claim();
        Diary.Note("order paid");
        return true;
    }

    private bool AcceptOrder()
    {
        if (Diary.Played < 10) return false;
        Order[] offers = [.. Orders.Orders.Where(static order => order.IsForPlayer)];
        if (offers.Length == 0 || offers.Any(static order => order.isAccepted)) return false;
        offers.MaxBy(static order => order.TotalValue)!.Accept();
        Diary.Note("order accepted");
        return true;
    }

    private bool ClaimGoal()
    {
        foreach (Mission2Data goal in Creek.Mission2Manager!.OpenDatas.ToArray())
        {
            if (!goal.TryClaim(null)) continue;
            Diary.NoteOnce($"goal {goal.Mission.Name}", Weight.News);
            return true;
        }
        if (!_packs.IsPackReady) return false;
        _packs.ClaimPackRewardAndRenew();
        Diary.NoteOnce($"pack {_packs.ClaimedPackCount}", Weight.Milestone);
        return true;
    }

    private bool Hire()
    {
        foreach (Supervisor deputy in Creek.SupervisorManager!.AllSupervisors)
        {
            if (deputy.GrowthModule is not { } growth) continue;
            bool isNew = !growth.Unlockable.IsUnlocked.Value;
            if (!Buy(isNew ? growth.UnlockConsumer : growth.UpgradeConsumer)) continue;
            Diary.NoteOnce($"{deputy.Name} {growth.ActualLevel.Value}", Weight.News);
            return true;
        }
        return false;
    }

    private bool BuyMachine()
    {
        if (Machines.FirstOrDefault(static machine => !machine.UnlockModule.IsUnlocked.Value && machine.UnlockModule.Unlockable.Value) is not { } next
            || !Buy(next.UnlockModule.SpendabledConsumer)) return false;
        Diary.NoteOnce(next.Name, Weight.Milestone);
        return true;
    }

    private bool HireCrew()
    {
        foreach (CommonUpgradable crew in _crews)
        {
            if (crew.Price > Creek.Gold * 0.5 || !crew.CanUpgrade(Creek.Gold)) continue;
            Creek.SpendGold(crew.Upgrade());
            Diary.Note($"{crew.displayName}: {crew.CurrentLevel}", Weight.News);
            return true;
        }
        return false;
    }

    private bool OpenSaddlebag()
    {
        int opened = _saddlebag.Chest!.OpenedCount;
        if (_saddlebag.CurrentBuyer != null || _saddlebag.IsOpenChestMode) _saddlebag.AttemptPurchase();
        if (_saddlebag.Chest.OpenedCount == opened) return false;
        Diary.Note("saddlebag", Weight.News);
        return true;
    }

    private bool ThrowDice()
    {
        RollDiceBoardGameManager trip = RollDiceBoardGameManager.Current!;
        if (!ThrowsDice || trip.DiceCount.Value < 1) return false;
        trip.Roll(RollDiceBoardGameManager.RollType.Dice);
        Diary.Note("throw");
        return true;
    }

    private bool BuyLevels()
    {
        if (Machines.Any(machine => !machine.UnlockModule.IsUnlocked.Value && machine.UnlockModule.UnlockCondition.IsMet.Value
                && machine.UnlockModule.UnlockCost_Cash.Value <= Creek.Gold + SavesForMachine * _income)) return false;
        return BuyCheapestLevels();
    }
}
