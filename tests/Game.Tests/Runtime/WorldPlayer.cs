using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Game.Tests.Factory;
using GameFrameworkV1;
using Varrow.Idle;

namespace Game.Tests.Runtime;

/// <summary>What scripted players do alike in every world.</summary>
internal abstract class WorldPlayer(WholeGame game, World world)
{
    /// <summary>Seconds that the player judges the income by, and for which they save for a machine.</summary>
    protected const double Remembered = 90, SavesForMachine = 60;

    /// <summary>As many as a held button buys.</summary>
    private const int LevelsPerSecond = 10;

    protected readonly WholeGame game = game;

    public PlayerDiary Diary { get; } = new();

    protected IReadOnlyList<MachineDataCSO> Machines => world.ContentReferencing!.MachineSystem!.allMachines;

    protected static bool OpenBox()
    {
        if (ChestOpenScreen.Current is not { IsAnimating: true } screen) return false;
        screen.OnTapPressed();
        screen.OnSkipPressed();
        screen.OnTakePressed();
        return true;
    }

    protected static bool Buy(ISpendablesConsumer thing)
    {
        if (!thing.CanSpendAll.Value) return false;
        thing.TrySpend();
        return true;
    }

    /// <summary>Of all machines.</summary>
    protected bool BuyCheapestLevels()
    {
        for (int i = 0; i < LevelsPerSecond; i++)
        {
            MachineUpgradableObject? cheapest = Machines.Where(static machine => machine.UnlockModule.IsUnlocked.Value)
                .SelectMany(static machine => (MachineUpgradableObject[])[machine.UpgradeModule.CashIncomeUpgradable, machine.UpgradeModule.ProcessDurationUpgradable])
                .Where(static level => level.CurrentLevel < level.MaxLevel && level.CanUpgrade.Value)
                .MinBy(static level => level.UpgradeCosts.FindAmount(CurrencyType_2025.Gold)?.Value ?? 0);
            if (cheapest == null) return i > 0;
            cheapest.Upgradable.Upgrade();
            Diary.Note("level");
            // The next price is known a frame later.
            game.Frame(0.001);
            if (cheapest.CurrentLevel % 10 == 0 && Machines.Any(machine => machine.UpgradeModule.CashIncomeUpgradable == cheapest)) Diary.Note("income triples");
        }
        return true;
    }
}
