/*
 * Ties the stops of a scene to the storages and transporters of one fleet, and keeps its idle
 * transporters supplied with work. The constructor picks out the stops that concern the fleet,
 * makes a Transporter2VM for each transporter with a place to rest, and starts to listen. From
 * then on all goes through ContinueOperate, which repeats Instruct until no more news comes in.
 * Instruct clears old instructions, lets the instructor calculate and hands out the results. The
 * node worker remembers distances for the strategies that rank storages.
 */
using Brackwen.StorageFeature;
using Brackwen.Updating;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Pathing;

namespace Brackwen.TransportFeature;

/// <summary>
/// Runs a fleet on the roads of a scene. Every second, and whenever a transporter begins or ends something, all who have
/// nothing to do get new instructions.
/// </summary>
public sealed class Transport2OperationVM : IDisposable
{
    /// <summary>
    /// Passes 0 to 99 may instruct; if there is still news after that, the loop gives up until the
    /// next call, so that transporters that keep changing state cannot hang the game.
    /// </summary>
    private const int MaximumPasses = 100;

    /// <summary>
    /// One entry for each pointer, stop and action. The order matters: the lookups return the first
    /// match, and a stop adds its pops before its pushes.
    /// </summary>
    private readonly List<StoragePointerWrapper> _storagePointerWrappers = [];
    private readonly Dictionary<ITransporter2, OWNode> _restingNodes = [];
    private readonly List<Transporter2VM> _transporterVMs = [];
    private readonly Listening _listening = new();
    private readonly ITransport2OperationInstructor _instructor;
    private bool _isOperating, _hasNews;

    public Transport2OperationVM(ITransport2Group transportGroup, Transport2NodeGroup nodeGroup)
    {
        TransportGroup = transportGroup;
        ITransport2OperationConfig work = transportGroup.OperationConfig;
        foreach (Transport2Node node in nodeGroup.Nodes)
        {
            foreach (Storage2Pointer pointer in node.pops.Where(work.PopStoragePointers.Contains))
                _storagePointerWrappers.Add(new(pointer, node.OWNode, Storage2Action.Pop));
            foreach (Storage2Pointer pointer in node.pushes.Where(work.PushStoragePointers.Contains))
                _storagePointerWrappers.Add(new(pointer, node.OWNode, Storage2Action.Push));
            // If several stops name the same transporter, the last one counts.
            if (node.transporter != null) _restingNodes[node.transporter] = node.OWNode;
        }
        foreach (ITransporter2 transporter in transportGroup.Transporters)
        {
            // Such a transporter gets no Transporter2VM and so no work, which is why
            // GetRestingNode finds a node for each that has one.
            if (!_restingNodes.ContainsKey(transporter))
            {
                Log.Error($"Transporter {transporter} of group {transportGroup} not found in {nodeGroup}", nodeGroup);
                continue;
            }
            Transporter2VM vm = new(this, transporter);
            _listening.Begin(vm.OnStateChanged, ContinueOperate);
            _listening.Begin(vm.OnUnlockingChanged, OnUnlockingChanged);
            _transporterVMs.Add(vm);
        }
        // Comes after the lists are filled, because the instructor is given this operation and can
        // read them at once.
        _instructor = transportGroup.OperationConfig.CreateInstructor(this);
        _listening.Begin(transportGroup.GameServices.UpdateService.Every(UpdatePhase.Normal_1s), ContinueOperate);
    }

    /// <summary>
    /// Invoked before every pass, so possibly several times in one ContinueOperate, and also when
    /// nobody is free.
    /// </summary>
    public CallbackList<Transport2OperationVM> OnBeforeContinueOperate { get; set; } = new();

    public ITransport2Group TransportGroup { get; }

    public IReadOnlyList<Transporter2VM> TransporterVMs => _transporterVMs;

    public IReadOnlyList<StoragePointerWrapper> StoragePointerWrappers => _storagePointerWrappers;

    public Transport2OperationNodeWorker NodeWorker { get; } = new();

    /// <summary>Where the storage is served; null if the fleet does not know it.</summary>
    public OWNode? GetNodeByStorage(IStorage2? storage)
    {
        foreach (StoragePointerWrapper wrapper in _storagePointerWrappers)
            if (wrapper.StoragePointer.Storage == storage) return wrapper.Node;
        Log.Error($"Storage {storage} not found in {TransportGroup}");
        return null;
    }

    /// <summary>
    /// Compares the pointer itself, not its storage, and ignores the action. Null makes
    /// GetSqrTravelDistance return −1, and the pointer drops out of the ranking.
    /// </summary>
    public OWNode? GetStoragePointerNode(IStorage2Pointer pointer)
    {
        foreach (StoragePointerWrapper wrapper in _storagePointerWrappers)
            if (wrapper.StoragePointer == pointer) return wrapper.Node;
        Log.Error($"Storage pointer {pointer} not found in {TransportGroup}");
        return null;
    }

    /// <summary>
    /// Throws for a transporter without a resting stop.
    /// </summary>
    public OWNode GetRestingNode(ITransporter2 transporter) => _restingNodes[transporter];

    public bool IsPushStorageNode(OWNode? node) => IsStorageNode(node, Storage2Action.Push);

    public bool IsPopStorageNode(OWNode? node) => IsStorageNode(node, Storage2Action.Pop);

    public void ContinueOperate()
    {
        // Set before the check below: a call from within Instruct, as when SetInstruction changes
        // a state, returns at once but makes the running loop add a pass. Instruct is thus never
        // entered twice at a time.
        _hasNews = true;
        if (_isOperating) return;
        _isOperating = true;
        try
        {
            // New instructions are news themselves, which can free others.
            for (int pass = 0; _hasNews; pass++)
            {
                if (pass == MaximumPasses)
                {
                    Log.Error($"{TransportGroup} finds no end of new instructions.");
                    break;
                }
                _hasNews = false;
                Instruct();
            }
        }
        finally
        {
            // Also after an exception, or every later call would return at the check above and the
            // fleet would stand still.
            _isOperating = false;
        }
    }

    public void Dispose()
    {
        _instructor.Dispose();
        // Ends before the transporters are disposed, so that a change of state on their way out
        // does not start new instructions.
        _listening.End();
        foreach (Transporter2VM vm in _transporterVMs) vm.Dispose();
        _transporterVMs.Clear();
    }

    private void Instruct()
    {
        OnBeforeContinueOperate.Invoke(this);
        bool isAnyoneFree = false;
        foreach (Transporter2VM vm in _transporterVMs)
        {
            // Only who is both busy and unlocked keeps the instruction. A locked transporter loses
            // it even while busy, which frees its storage for others.
            if (vm.IsBusy && vm.Transporter.IsUnlocked.Value) continue;
            _instructor.RemoveInstruction(vm.Transporter);
            isAnyoneFree = true;
        }
        if (!isAnyoneFree) return;
        _instructor.CalculateNewInstructions();
        // Busy ones are passed over again, as a locked one can get here while still at work.
        foreach (Transporter2VM vm in _transporterVMs)
            if (!vm.IsBusy && _instructor.TryGetInstruction(vm.Transporter, out Transporter2Instruction instruction)) vm.SetInstruction(instruction);
    }

    private bool IsStorageNode(OWNode? node, Storage2Action action)
    {
        foreach (StoragePointerWrapper wrapper in _storagePointerWrappers)
            if (wrapper.Node == node && wrapper.Action == action) return true;
        return false;
    }

    /// <summary>
    /// Takes the instruction away at once, but others learn of the free storage only with the next
    /// ContinueOperate.
    /// </summary>
    private void OnUnlockingChanged(Transporter2VM vm)
    {
        if (!vm.Transporter.IsUnlocked.Value) _instructor.RemoveInstruction(vm.Transporter);
    }

    /// <summary>What a fleet does with the storage of a pointer, and where.</summary>
    public readonly record struct StoragePointerWrapper(IStorage2Pointer StoragePointer, OWNode Node, Storage2Action Action);
}

/// <summary>Knows how far it is from stop to stop.</summary>
public sealed class Transport2OperationNodeWorker
{
    /// <summary>
    /// The key has a direction: there and back are two entries, each searched for once.
    /// </summary>
    private readonly Dictionary<(OWNode From, OWNode To), double> _distances = [];

    /// <summary>For ranking only: many short steps count less than a few long ones. −1 if no way leads there.</summary>
    public double GetSqrTravelDistance(OWNode? from, OWNode? to)
    {
        if (from == null || to == null) return -1;
        if (_distances.TryGetValue((from, to), out double distance)) return distance;
        distance = NodeMoverUtils.FindPathLength(from, to);
        if (distance < 0) Log.Error($"No path found from {from} to {to}");
        // A missing way is stored as well, so the search and the error come once for each pair
        // until Forget is called.
        return _distances[(from, to)] = distance;
    }

    /// <summary>Forgets all distances. To be called when a stop has moved.</summary>
    public void Forget() => _distances.Clear();
}
