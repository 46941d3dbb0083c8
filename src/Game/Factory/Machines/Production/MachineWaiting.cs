using Brackwen.OrderFeature;
using Brackwen.StorageFeature;
using OstrelExtra.Composition;
using Pellmark.Variant;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>What a machine waits for that could work more.</summary>
public static class MachineWaiting
{
    private const float Busy = 0.8f;

    /// <summary>Customers get what it makes.</summary>
    public static bool EndsLine(this IMachineData_2025 machine) =>
        machine.AssociationModule.Group is { } group && group.GroupType.IsChain() && machine.FindNextInLine() == null;

    /// <summary>Its whole line stands still, because nobody buys what it makes.</summary>
    public static bool LacksCustomers(this IMachineData_2025 machine) => machine.ProductionModule.ProcessRunner.IsHeldUp && machine.EndsLine();

    /// <summary>Empty while it has enough to do.</summary>
    public static string DescribeWaiting(this IMachineData_2025 machine)
    {
        IMachineProductionModule work = machine.ProductionModule;
        if (!machine.UnlockModule.IsUnlocked.Value || work.ProcessRunner.BusyShare >= Busy || work.GoesOnAgain()) return "";
        if (!IsRatherFull(work.OutputStorage)) return T._("Machine/Waits for goods");
        World? world = machine.AssociationModule.World;
        bool isEnd = machine.EndsLine();
        IReadOnlyList<Order> orders = world?.OrderManager.ListModule.AllOrders ?? [];
        if (isEnd && !orders.Any(static order => order.IsActiveAndUnfulfilled))
        {
            bool isPlayersTurn = orders.Any(static order => order.IsForPlayer && (order.IsOffered || order.IsFulfilled));
            return T._(isPlayersTurn ? "Machine/Waits for orders" : "Machine/Waits for customers");
        }
        IMachineData_2025? next = isEnd ? null : machine.FindNextInLine() ?? machine.FindFirstOfFullLine();
        if (next == null)
            return T._(world?.GetAllFactoryTransportGroups().Any(static fleet => fleet.ManagementModule.AnyRestingAndSleepingTransporter.Value) == true
                ? "Machine/Waits for drivers" : VariantManager.Get<string>("UI__Machine__WaitsForCarriers") ?? "");
        // All of a line wait for its end.
        return next.DescribeWaiting() is { Length: > 0 } reason && IsRatherFull(next.ProductionModule.OutputStorage) ? reason
            : string.Format(T._("Machine/Waits for X"), next.DisplayModule.DisplayName);
    }

    private static IMachineData_2025? FindNextInLine(this IMachineData_2025 machine) => machine.AssociationModule.Group?.GroupType.IsChain() != true ? null
        : machine.AssociationModule.Group.SlotMachines.SkipWhile(other => other != machine).Skip(1)
            .FirstOrDefault(static other => other.UnlockModule.IsUnlocked.Value);

    /// <summary>Forklifts could bring no more there.</summary>
    private static IMachineData_2025? FindFirstOfFullLine(this IMachineData_2025 machine) =>
        machine.AssociationModule.World?.ContentReferencing.MachineSystem.GetSlotLines_InChainArea()
            .Select(static line => line.GetUnlockedMachines().FirstOrDefault()).OfType<IMachineData_2025>()
            .FirstOrDefault(static first => IsRatherFull(first.ProductionModule.InputStorage));

    /// <summary>Whether the machine works again after a wait: it has goods, and room for what it makes.</summary>
    private static bool GoesOnAgain(this IMachineProductionModule work) => work.ProcessRunner.IsWorking
        && work.InputStorage?.HasAnyPackage() == true && work.OutputStorage is { } output && output.FilledVolume + 3 <= output.MaxVolume;

    private static bool IsRatherFull(IStorage2? storage) => storage == null || storage.FilledVolume * 2 > storage.MaxVolume;
}

/// <summary>For conditions: a line stands still, because nobody buys what it makes.</summary>
public sealed class LacksCustomersCSO : BoolCSO
{
    public override bool Value => Machines.Any(static machine => machine.LacksCustomers());

    private IEnumerable<IMachineData_2025> Machines => World.ContentReferencing.MachineSystem.AllMachines;

    protected override void DoResume()
    {
        base.DoResume();
        foreach (IMachineData_2025 machine in Machines) Listen(machine.ProductionModule.ProcessRunner.OnIsWorkingChanged, InvokeValueChanged);
        InvokeValueChanged();
    }
}
