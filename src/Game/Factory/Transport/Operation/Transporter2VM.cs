using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using OstrelExtra.Pathing;

namespace Brackwen.TransportFeature;

/// <summary>
/// A transporter at work. It follows one instruction after the other: says where it has to go, and when its view has brought
/// it there, loads or unloads package by package.
/// </summary>
public sealed class Transporter2VM : IDisposable
{
    /// <summary>The seconds before the first package and after each.</summary>
    private const double TransferDelay = 0.1;

    private readonly Listening _listening = new();
    private readonly Func<bool> _isSequenceOver;
    private Transporter2Instruction _instruction;
    private int? _remainingActionCount;
    private double? _remainingActionVolume;
    private IStorage2? _targetStorage, _lastOccupiedStorage;

    // Each loading or unloading takes the next number, and ends when another has begun.
    private int _transferId;
    private bool _transferSequenceAnimating, _shouldStopTransfer, _preventUpdatingState, _disposed;

    internal Transporter2VM(Transport2OperationVM operation, ITransporter2 transporter)
    {
        (Operation, Transporter) = (operation, transporter);
        CurrentMoveNode = RestingNode = operation.GetRestingNode(transporter);
        CurrentMoveParams = new()
        {
            onSegmentCompleted = segment =>
            {
                CurrentMoveNode = segment.To;
                return false;
            },
            onComplete = OnMoveComplete,
        };
        _isSequenceOver = () => !_transferSequenceAnimating;
        _listening.Begin(transporter.IsUnlocked, OnServiceChanged);
        CurrentState = State.Resting;
        Management.SetVMResting(transporter, true);
    }

    public enum State
    {
        Idle = 0,
        MovingToStorage = 1,
        Popping = 2,
        Pushing = 3,
        MovingToRest = 40,

        /// <summary>The transporter is on the way home, at a node where it can take other work.</summary>
        CloseToResting = 41,
        Resting = 42,
    }

    public CallbackList<Transporter2VM> OnStateChanged { get; set; } = new();

    public CallbackList<Transporter2VM> OnTargetMovementChanged { get; set; } = new();

    /// <summary>Listeners show how the package changes hands, and then call <see cref="SetTransferSequenceComplete"/>.</summary>
    public CallbackList<Transporter2VM> OnTargetTransferChanged { get; set; } = new();

    public CallbackList<Transporter2VM> OnUnlockingChanged { get; set; } = new();

    public CallbackList<Transporter2VM> OnPackagePush { get; set; } = new();

    public Transport2OperationVM Operation { get; }

    public ITransporter2 Transporter { get; }

    public OWNode RestingNode { get; }

    public State CurrentState { get; private set; }

    /// <summary>The last one that it reached.</summary>
    public OWNode CurrentMoveNode { get; private set; }

    public OWNode? TargetMoveNode { get; private set; }

    /// <summary>Through these the mover tells the transporter how far it has come.</summary>
    public NodeMover.MoveParams CurrentMoveParams { get; }

    /// <summary>The package that changes hands, and the storage at the other end.</summary>
    public (IStorage2? Storage, IPackage2? Package) TargetTransfer { get; private set; }

    public DoubleCSO? FinalSpeed => Management.FinalSpeed;

    /// <summary>The transporter has something to finish before it takes other work.</summary>
    public bool IsBusy => CurrentState is State.MovingToStorage or State.Popping or State.Pushing or State.MovingToRest;

    private Transport2GroupManagementModule Management => Operation.TransportGroup.ManagementModule;

    public void SetInstruction(Transporter2Instruction instruction)
    {
        if (!Transporter.IsUnlocked.Value) return;
        if (instruction.ActionType >= Transport2ActionType.MoveToRest) MoveToRest();
        else MoveToStorage(instruction);
        Operation.TransportGroup.GameServices.BroadcastService.Broadcast(
            new Transport2BroadcastData_TransporterInstruction(Transporter, instruction));
    }

    public void TryStopCurrentInstruction()
    {
        if (_transferSequenceAnimating) _shouldStopTransfer = true;
        else if (IsBusy) SetIdle();
    }

    /// <summary>Says that it is at home, whatever way it had to go.</summary>
    /// <param name="updateState">It rests there.</param>
    public void ForceRest(bool updateState)
    {
        CurrentMoveNode = TargetMoveNode = RestingNode;
        if (updateState) UpdateState(State.Resting);
    }

    public void SetTransferSequenceComplete() => _transferSequenceAnimating = false;

    public void Dispose()
    {
        _disposed = true;
        // Views end now, too: nobody would say that the sequence is complete.
        _transferSequenceAnimating = false;
        _transferId++;
        RefreshStorageUsage();
        _listening.End();
    }

    private void MoveToStorage(Transporter2Instruction instruction)
    {
        if (Operation.GetNodeByStorage(instruction.Storage) is not { } node) return;
        _instruction = instruction;
        (_remainingActionCount, _remainingActionVolume) = (instruction.ActionCountLimit, instruction.ActionVolumeLimit);
        TargetMoveNode = node;
        SetTargetStorage(instruction.Storage);
        UpdateState(State.MovingToStorage);
        OnTargetMovementChanged.Invoke(this);
    }

    /// <summary>Node by node, so that it can take other work on the way.</summary>
    private void MoveToRest()
    {
        if (CurrentState is State.MovingToRest or State.Resting) return;
        List<OWNode> path = Lend<List<OWNode>>.Take();
        TargetMoveNode = NodeMoverUtils.FindPath(CurrentMoveNode, RestingNode, path) ? path[Math.Min(1, path.Count - 1)] : RestingNode;
        Lend<List<OWNode>>.Return(path);
        UpdateState(State.MovingToRest);
        OnTargetMovementChanged.Invoke(this);
    }

    private void OnMoveComplete()
    {
        if (TargetMoveNode != null) CurrentMoveNode = TargetMoveNode;
        if (CurrentState == State.MovingToStorage) TransferPackages().Forget();
        else if (CurrentState == State.MovingToRest) UpdateState(CurrentMoveNode == RestingNode ? State.Resting : State.CloseToResting);
    }

    private async Task TransferPackages()
    {
        int id = ++_transferId;
        bool isPop = _instruction.ActionType == Transport2ActionType.Pop;
        await MainThread.Seconds(TransferDelay);
        if (id != _transferId || CurrentState != State.MovingToStorage) return;
        if (!Transporter.IsUnlocked.Value || _targetStorage is not { } other)
        {
            SetIdle();
            return;
        }
        UpdateState(isPop ? State.Popping : State.Pushing);
        (IStorage2 from, IStorage2 to) = isPop ? (other, Transporter.Storage) : (Transporter.Storage, other);
        while (!_shouldStopTransfer && HasMoreToDo(id) && FindPackage(from, to) is { } package)
        {
            await PlaySequence(other, package);
            // The package may be gone meanwhile, or the room for it.
            if (HasMoreToDo(id) && CanMove(package, from, to)) Move(package, from, to, isPop);
            if (id != _transferId) return;
            TargetTransfer = default;
            OnTargetTransferChanged.Invoke(this);
            await MainThread.Seconds(TransferDelay);
        }
        if (id == _transferId) SetIdle();
    }

    private bool HasMoreToDo(int id) => id == _transferId && !(_remainingActionCount < 1) && !(_remainingActionVolume <= 0);

    private IPackage2? FindPackage(IStorage2 from, IStorage2 to)
    {
        for (int i = from.Packages.Count - 1; i >= 0; i--)
        {
            IPackage2 package = from.Packages[i];
            if (_instruction.PackageFilter?.IsValid(package) != false && CanMove(package, from, to)) return package;
        }
        return null;
    }

    private static bool CanMove(IPackage2 package, IStorage2 from, IStorage2 to) =>
        from.TransactionSolver.CanPop(from, package) && to.TransactionSolver.CanPush(to, package);

    private async Task PlaySequence(IStorage2 other, IPackage2 package)
    {
        TargetTransfer = (other, package);
        _transferSequenceAnimating = OnTargetTransferChanged.Callbacks?.Count > 0;
        OnTargetTransferChanged.Invoke(this);
        await MainThread.Until(_isSequenceOver);
    }

    private void Move(IPackage2 package, IStorage2 from, IStorage2 to, bool isPop)
    {
        _remainingActionCount--;
        _remainingActionVolume -= package.VolumeCost;
        from.RemovePackage(package);
        to.AddPackage(package);
        if (isPop)
        {
            (Transporter as ITransporter2WithTransferCallbacks)?.InvokePackagePop(package);
            return;
        }
        OnPackagePush.Invoke(this);
        Operation.TransportGroup.GameServices.BroadcastService.Broadcast(new Transporter2VMBroadcastData_PushPackageComplete(package, this));
        // A storage that keeps nothing leaves the package without a holder.
        if (to is Storage2 { isDisposeStorage: true }) package.DestroyPackage();
    }

    private void SetIdle()
    {
        _transferId++;
        _shouldStopTransfer = false;
        TargetTransfer = default;
        SetTargetStorage(null);
        UpdateState(State.Idle);
    }

    private void SetTargetStorage(IStorage2? storage)
    {
        _targetStorage = storage;
        RefreshStorageUsage();
    }

    private void RefreshStorageUsage()
    {
        if (Operation.TransportGroup.OperationConfig.StorageUsageSet is not { } usages) return;
        IStorage2? storage = _disposed || !Transporter.IsUnlocked.Value ? null : _targetStorage;
        if (storage == _lastOccupiedStorage) return;
        if (_lastOccupiedStorage != null) usages.ReleaseStorage(_lastOccupiedStorage, Transporter);
        _lastOccupiedStorage = storage;
        if (storage != null) usages.OccupyStorage(storage, Transporter);
    }

    private void UpdateState(State state)
    {
        if (_preventUpdatingState || state == CurrentState) return;
        CurrentState = state;
        Management.SetVMResting(Transporter, state == State.Resting);
        OnStateChanged.Invoke(this);
    }

    private void OnServiceChanged()
    {
        RefreshStorageUsage();
        if (!Transporter.IsUnlocked.Value)
        {
            OnUnlockingChanged.Invoke(this);
            return;
        }
        _preventUpdatingState = true;
        SetIdle();
        CurrentMoveNode = TargetMoveNode = RestingNode;
        OnUnlockingChanged.Invoke(this);
        _preventUpdatingState = false;
        UpdateState(State.Resting);
        Management.SetVMResting(Transporter, true);
    }
}
