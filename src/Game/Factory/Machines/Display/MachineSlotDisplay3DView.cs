using Engine;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>A place for a machine on the ground, and what the player can do there.</summary>
public sealed class MachineSlotDisplay3DView : View<IMachineSlot>, ISheetDataProvider
{
    /// <summary>Shows the machine that stands here.</summary>
    public IView? machineView;

    /// <summary>A tap opens the sheet of the machine.</summary>
    public SheetTriggerBox? tapped;

    private const int Coins = 10;

    [RunState] private static readonly List<MachineSlotDisplay3DView> All = [];

    private readonly Listening _toMachine = new();

    public IMachineData_2025? Machine => Data?.AssociationModule.Machine;

    /// <summary>The place is open.</summary>
    public bool ShouldShowGround => Data?.UnlockModule.IsUnlocked.Value ?? false;

    /// <summary>Whether the machine is offered: the cheapest of those that only money keeps from the player.</summary>
    public bool ShouldShowBubble => IsForSale && All.TrueForAll(other => !other.IsForSale || other.Price >= Price);

    /// <summary>The machine is the first to buy: without it the factory makes nothing.</summary>
    public bool IsFirstForSale => ShouldShowBubble && World.Shown is { IsBare: true };

    public bool CanBuy => ShouldShowBubble && Machine!.UnlockModule.Unlockable.Value;

    public bool IsMachineUnlocked => Machine?.UnlockModule.IsUnlocked.Value ?? false;

    /// <summary>The place is open, and its machine is still to come.</summary>
    public bool ShouldShowFoundation => ShouldShowGround && !IsMachineUnlocked;

    /// <summary>The place waits for the machine before it.</summary>
    public bool ShouldShowStakes => Machine != null && !ShouldShowGround;

    public Sprite? Picture => Machine?.DisplayModule.Icon;

    public string Title => Machine?.DisplayModule.DisplayName ?? "";

    public double Price => Machine?.UnlockModule.UnlockCost_Cash.Value ?? 0;

    /// <summary>Which of its group the machine is, from 0; -1 outside a group.</summary>
    public int SlotIndex => Machine?.AssociationModule.IndexInGroup ?? -1;

    private bool IsForSale =>
        ShouldShowGround && Machine is { UnlockModule: { IsUnlocked.Value: false, UnlockCondition.IsMet.Value: true } };

    ISheetDataProvider ISheetDataProvider.FinalProvider => this;

    ISheetData? ISheetDataProvider.SheetData => Machine?.DisplayModule.DisplayUI.MachineSheetData;

    public void OpenSheet()
    {
        if (Machine != null) SheetController.Open(Machine.DisplayModule.DisplayUI.MachineSheetData);
    }

    public void Buy()
    {
        if (!CanBuy) return;
        Machine!.UnlockModule.SpendabledConsumer.TrySpend();
        if (IsMachineUnlocked && CommonUI.Current is { } ui && ui.FindOver(Transform.Position) is { } here) ui.SpawnSpentCash(Coins, here);
    }

    protected override void Follow(IMachineSlot data)
    {
        Listen(data.UnlockModule.IsUnlocked, TellAll);
        Listen(data.AssociationModule.OnMachineChanged, ShowMachine);
        All.Add(this);
        EndWith(() =>
        {
            All.Remove(this);
            _toMachine.End();
            machineView.OrNull()?.TearDown();
            tapped.OrNull()?.SwitchProvider(null);
        });
        ShowMachine();
    }

    private void ShowMachine()
    {
        _toMachine.End();
        _toMachine.Begin(Machine?.UnlockModule.IsUnlocked, TellAll);
        _toMachine.Begin(Machine?.UnlockModule.Unlockable, TellAll);
        _toMachine.Begin(Machine?.UnlockModule.UnlockCondition.IsMet, TellAll);
        machineView.OrNull()?.SetupGeneric(Machine);
        tapped.OrNull()?.SwitchProvider(Machine == null ? null : this);
        TellAll();
    }

    /// <summary>What changes here may change the offer elsewhere.</summary>
    private static void TellAll()
    {
        foreach (MachineSlotDisplay3DView place in All) place.TriggerChanged_Dynamic();
    }
}
