/*
 * Decides for each transporter of a fleet whether it fetches, delivers or rests, and keeps the
 * decision in a dictionary until RemoveInstruction takes it out. A config asset holds one strategy
 * for each of the three and creates the instructor; the base class stores what the strategies
 * return, and a subclass chooses in DoCalculateNewInstructions which strategy to ask for whom.
 * When a storage pointer changes, transporters bound for a storage that no pointer names any more
 * are told to stop. Dispose ends that listening.
 */
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;

namespace Brackwen.TransportFeature;

/// <summary>Decides what each transporter of a fleet does next. What it has decided holds until it is removed.</summary>
public interface ITransport2OperationInstructor : IDisposable
{
    IReadOnlyDictionary<ITransporter2, Transporter2Instruction> Instructions { get; }
    void CalculateNewInstructions();
    bool RemoveInstruction(ITransporter2 transporter);
    bool TryGetInstruction(ITransporter2 transporter, out Transporter2Instruction instruction);
}

public abstract class ATransport2OperationInstructorConfig : AssetContentSaveless
{
    [Needed] public Transport2InstructorStrategy popStrategy = null!;
    [Needed] public Transport2InstructorStrategy pushStrategy = null!;
    [Needed] public Transport2InstructorStrategy restStrategy = null!;

    public Transport2InstructorStrategy PopStrategy => popStrategy;

    public Transport2InstructorStrategy PushStrategy => pushStrategy;

    public Transport2InstructorStrategy RestStrategy => restStrategy;

    public abstract ITransport2OperationInstructor CreateInstructor(Transport2OperationVM operation);
}

public abstract class Transport2OperationInstructor : ITransport2OperationInstructor
{
    private readonly Dictionary<ITransporter2, Transporter2Instruction> _instructions = [];
    private readonly Listening _listening = new();

    protected Transport2OperationInstructor(Transport2OperationVM operation)
    {
        Operation = operation;
        foreach (Transport2OperationVM.StoragePointerWrapper wrapper in operation.StoragePointerWrappers)
            _listening.Begin(wrapper.StoragePointer.OnStorageChanged, OnStorageChanged);
    }

    public IReadOnlyDictionary<ITransporter2, Transporter2Instruction> Instructions => _instructions;

    protected Transport2OperationVM Operation { get; }

    public void CalculateNewInstructions() => DoCalculateNewInstructions();

    public bool RemoveInstruction(ITransporter2 transporter) => _instructions.Remove(transporter);

    public bool TryGetInstruction(ITransporter2 transporter, out Transporter2Instruction instruction) =>
        _instructions.TryGetValue(transporter, out instruction);

    public void Dispose() => _listening.End();

    protected abstract void DoCalculateNewInstructions();

    protected bool HasInstruction(Transporter2VM vm) => _instructions.ContainsKey(vm.Transporter);

    /// <summary>
    /// Asks the strategy and stores its answer; with null nothing is stored, and the caller can try
    /// another strategy. An instruction that is already there would be replaced, so callers check
    /// HasInstruction first.
    /// </summary>
    protected bool TryAssign(Transporter2VM vm, Transport2InstructorStrategy strategy)
    {
        if (strategy.CreateInstruction(this, Operation, vm) is not { } instruction) return false;
        _instructions[vm.Transporter] = instruction;
        return true;
    }

    /// <summary>Stops transporters on their way to a storage that is no longer served.</summary>
    private void OnStorageChanged()
    {
        // Runs over the transporters and not over the dictionary, so an instruction may be removed
        // while the loop goes on. One without a storage is left alone.
        foreach (Transporter2VM vm in Operation.TransporterVMs)
            if (TryGetInstruction(vm.Transporter, out Transporter2Instruction instruction) && instruction.Storage != null && !IsServed(instruction.Storage))
                vm.TryStopCurrentInstruction();
    }

    private bool IsServed(IStorage2 storage)
    {
        foreach (Transport2OperationVM.StoragePointerWrapper wrapper in Operation.StoragePointerWrappers)
            if (wrapper.StoragePointer.Storage == storage) return true;
        return false;
    }
}

/// <summary>For fleets that carry packages from storage to storage.</summary>
public sealed class Transport2OperationInstructorConfig_Default : ATransport2OperationInstructorConfig
{
    /// <summary>Delivers what it has before it fetches more.</summary>
    public bool pushAsap;

    public bool PushAsap => pushAsap;

    public override ITransport2OperationInstructor CreateInstructor(Transport2OperationVM operation) =>
        new Transport2OperationInstructor_Default(operation, this);
}

public sealed class Transport2OperationInstructor_Default(
    Transport2OperationVM operation, Transport2OperationInstructorConfig_Default config) : Transport2OperationInstructor(operation)
{
    protected override void DoCalculateNewInstructions()
    {
        ITransport2Group group = Operation.TransportGroup;
        bool isAwake = group.ManagementModule.IsAwake;
        // Fetching is tried for the whole fleet before delivering, so a vehicle with some load and
        // room left can fetch more first. While the group sleeps or is not available, only this
        // pass is skipped: the one below still runs.
        if (isAwake && group.Unlockable.IsAvailable.Value)
            foreach (Transporter2VM vm in Operation.TransporterVMs)
                if (IsFree(vm) && CanPop(vm)) TryAssign(vm, config.PopStrategy);
        foreach (Transporter2VM vm in Operation.TransporterVMs)
        {
            if (!IsFree(vm)) continue;
            // A vehicle that sleeps at home delivers in the morning.
            bool canPush = vm.Transporter.Storage.HasAnyPackage() && (isAwake || vm.CurrentState != Transporter2VM.State.Resting);
            // If the push strategy gives no instruction, the vehicle goes on to the rest strategy
            // instead of being left without one.
            if (canPush && TryAssign(vm, config.PushStrategy)) continue;
            if (vm.CurrentState is not (Transporter2VM.State.Resting or Transporter2VM.State.MovingToRest)) TryAssign(vm, config.RestStrategy);
        }
    }

    /// <summary>
    /// An instruction given in the first pass makes this false, so the second pass leaves that
    /// vehicle alone.
    /// </summary>
    private bool IsFree(Transporter2VM vm) => vm.Transporter.IsUnlocked.Value && !vm.IsBusy && !HasInstruction(vm);

    private bool CanPop(Transporter2VM vm)
    {
        IStorage2 load = vm.Transporter.Storage;
        // An empty vehicle may fetch whatever PushAsap says and wherever it stands.
        if (!load.HasAnyPackage()) return !load.IsFull();
        // A loaded one fetches more only with PushAsap off, room left, and away from a push
        // storage; otherwise the second pass can let it deliver.
        return !config.PushAsap && !load.IsFull() && !Operation.IsPushStorageNode(vm.CurrentMoveNode);
    }
}
