using BoardGame.RollDice;
using Brackwen.OrderFeature;
using Game.Tests.Factory;
using GameEvent_2024;
using Shop;
using Varrow;
using Varrow.Idle;
using static Game.Tests.Runtime.PlayerDiary;

namespace Game.Tests.Runtime;

/// <summary>Plays Cactus Creek, as <see cref="ScriptedPlayer"/> plays the factory.</summary>
internal sealed class CreekPlayer : WorldPlayer
{
    private readonly ShopItemChestCSO _saddlebag = Contents<ShopItemChestCSO>().First(static item => item.World == Creek && item.Name == "free-saddlebag");
    private readonly Mission2SetProcessorLTE _packs = Contents<Mission2SetProcessorLTE>().Single();

    public CreekPlayer(WholeGame game, PlayerDiary? diary = null) : base(game, Creek, diary ?? new()) =>
        Creek.ContentReferencing.CurrencyCash!.OnAmountChanged += (_, change) => Earned += Math.Max(0, change);

    /// <summary>All nuggets that came in, whatever became of them.</summary>
    public double Earned { get; private set; }

    public int Owned => Machines.Count(static machine => machine.UnlockModule.IsUnlocked.Value);

    public bool ThrowsDice { get; init; }

    /// <summary>The player may go there.</summary>
    public static bool IsOpen => GameEventManager.IsOpen && WorldGameEvent.Main is { LiveData: { CanUserJoin: true, HasEnded: false } };

    private static World Creek => WholeGame.West;

    /// <summary>Without an event.</summary>
    public void Enter()
    {
        GameplayStatics.RequestWorldSwitch(Creek, null);
        game.Until(static () => Creek.Activated && !GameplayStatics.IsSwitchingWorld);
        // As whoever joins an event
        Creek.EnsureGold(50);
        Creek.GetRawLogSet()!.Storages[0]
            .ReplacePackages([.. Enumerable.Range(0, 5).Select(_ => Creek.Compositions.TreeSystem.DefaultTree!.CreatePackageData())]);
    }

    /// <summary>Takes part in the event and comes home again.</summary>
    public void Visit(double seconds)
    {
        PopupController.Open<EventPopup_2024>(data: Creek.GameEvent);
        WorldGameEventView2_Buttons buttons = PopupController.Top!.Object.GetInChildren<WorldGameEventView2_Buttons>()!;
        if (buttons.HasBtn_Join) buttons.OnJoinPressed();
        else buttons.OnEnterPressed();
        game.Until(static () => Creek.Activated && !GameplayStatics.IsSwitchingWorld);
        Diary.NoteOnce($"weekend {Creek.GameEvent!.JoinCount} in Cactus Creek", Weight.Milestone);
        Play(seconds);
        GameplayStatics.RequestWorldSwitch(WholeGame.Main, null);
        game.Until(static () => WholeGame.Main.Activated && !GameplayStatics.IsSwitchingWorld);
    }

    protected override void LookAround()
    {
        if (Creek.GameEvent is { CurrMileIndex: > 0 } weekend) Diary.NoteOnce($"weekend {weekend.JoinCount}: prize {weekend.CurrMileIndex}", Weight.Milestone);
    }

    protected override bool DoOneThing() =>
        ClaimOrder() || ClaimMission() || ClaimPack() || Hire() || BuyMachine() || AcceptOrder() || HireCrew() || OpenSaddlebag() || ThrowDice() || BuyLevels();

    private bool AcceptOrder()
    {
        if (Diary.Played < 10) return false;
        Order[] offers = [.. Orders.Orders.Where(static order => order.IsForPlayer)];
        if (offers.Length == 0 || offers.Any(static order => order.isAccepted)) return false;
        offers.MaxBy(static order => order.TotalValue)!.Accept();
        Diary.Note("order accepted");
        return true;
    }

    private bool ClaimPack()
    {
        if (!_packs.IsPackReady) return false;
        _packs.ClaimPackRewardAndRenew();
        NoteNew($"pack {_packs.ClaimedPackCount}");
        return true;
    }

    private bool OpenSaddlebag()
    {
        int opened = _saddlebag.Chest.OpenedCount;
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
}
