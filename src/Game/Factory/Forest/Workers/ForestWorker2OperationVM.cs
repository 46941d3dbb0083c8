/*
 * Shares out the trees of a scene among the workers of one group and keeps the state of each
 * worker. Once a second GiveWork lists the trees that suit the group, strikes out those that are
 * already targets, and sends each idle hired worker to the best one left. The worker's state then
 * passes to views through callbacks: one part moves him and sets the position, another does the
 * work and calls FinishWorking, which makes him idle for the next round. The list of free trees
 * and the count of expected logs are shared within a round, so each choice affects those after it.
 */
using Brackwen.ForestFeature;
using Brackwen.Updating;
using Brackwen.ViewRegistryFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace Brackwen.ForestWorkerFeature;

/// <summary>A tree as workers see it.</summary>
public interface IForest2TreeLocator
{
    Forest2TreeSlot? TreeSlot { get; }
    Transform Transform { get; }
    bool IsVisible();
}

/// <summary>Gives each idle worker of a group the nearest tree that nobody works on.</summary>
public sealed class ForestWorker2OperationVM : IDisposable
{
    /// <summary>Longer than any way: whoever has a choice goes where there is room for logs.</summary>
    private const float FullDetour = 1e6f;

    /// <summary>Squares of distances: how near a colleague makes it crowded, and how much further a worker goes to have room of his own.</summary>
    private const float Crowded = 100, RoomDetour = 300;

    private readonly Listening _listening = new();
    private readonly ForestWorker2Group _group;
    private readonly IViewRegistry _viewRegistry;
    private readonly List<ForestWorker2WorkerVM> _workers = [];
    private readonly List<IForest2TreeLocator> _treeLocators = [], _freeTreeLocators = [];
    /// <summary>
    /// Logs by forest that the current targets will yield. GiveWork rebuilds it, and each new
    /// target adds to it, so two choppers sent in one round do not count on the same room.
    /// </summary>
    private readonly Dictionary<Forest2, int> _logsComing = [];
    private readonly Forest2TreeSlotGroupStage _stage;
    private bool _viewRegistryDirty = true;

    public ForestWorker2OperationVM(ForestWorker2Group group, IViewRegistry viewRegistry)
    {
        (_group, _viewRegistry) = (group, viewRegistry);
        // Any group other than choppers is treated as planters.
        _stage = group is ForestWorker2Group_Chopper ? Forest2TreeSlotGroupStage.Chop : Forest2TreeSlotGroupStage.Plant;
        // All workers are made in advance, up to the maximum at this moment, and hiring only
        // switches them on. That keeps Workers the same list until Dispose.
        for (int i = 0; i < group.MaxHireCount; i++)
            _workers.Add(new(this, i, ProbabilityUtils.GetWeightedRandom(group.WorkerModels, static model => model.weight)));
        // Called directly for those hired before this object existed; the listener below serves
        // later changes.
        MarkHired(group);
        _listening.Begin(viewRegistry.OnViewListChanged, () => _viewRegistryDirty = true);
        _listening.Begin(group.OnHireCountChanged, MarkHired);
        _listening.Begin(group.GameServices.UpdateService.Every(UpdatePhase.Normal_1s), GiveWork);
    }

    public ForestWorker2Group Group => _group;

    /// <summary>All who can ever be hired.</summary>
    public IReadOnlyList<ForestWorker2WorkerVM> Workers => _workers;

    public void Dispose()
    {
        // Listening ends before the lists are emptied, so that no further round is started on
        // them.
        _listening.End();
        _workers.Clear();
        _treeLocators.Clear();
        _freeTreeLocators.Clear();
    }

    private void GiveWork()
    {
        RefreshLocators();
        _freeTreeLocators.Clear();
        foreach (IForest2TreeLocator locator in _treeLocators)
            if (IsWorkable(locator)) _freeTreeLocators.Add(locator);
        _logsComing.Clear();
        foreach (ForestWorker2WorkerVM worker in _workers)
        {
            // A target counts as taken until the worker finishes, whether he is still walking or
            // already at work.
            if (worker.TargetTreeLocator is not { } busy) continue;
            _freeTreeLocators.Remove(busy);
            CountIn(busy);
        }
        foreach (ForestWorker2WorkerVM worker in _workers)
            if (worker.TargetTreeLocator == null && worker.IsHired.Value) SendToTree(worker);
    }

    /// <summary>Hires as many as the group counts. Nobody is dismissed.</summary>
    private void MarkHired(ForestWorker2Group group)
    {
        // With 12 hired and room for 5, workers 0 to 4 are switched on; TakeNeighbours makes up
        // for the other 7. Repeating this for workers already hired sets the same value again.
        for (int i = Math.Min(Math.Min(group.HiredCount, group.room), _workers.Count) - 1; i >= 0; i--) _workers[i].Hire();
    }

    /// <summary>What else somebody works on there, in place of those for whom there is no room.</summary>
    public IReadOnlyList<IForest2TreeLocator> TakeNeighbours(IForest2TreeLocator tree)
    {
        // With 12 hired and room for 5, (12 - 1) / 5 gives 2 neighbours, so one worker does 3
        // trees; with 5 hired it gives 0. Trees are tested again because the free list dates from
        // the last round. The result is a finished list, so removing its trees from the free list
        // below does not disturb it.
        List<IForest2TreeLocator> near = [.. _freeTreeLocators.Where(IsWorkable)
            .OrderBy(other => (other.Transform.Position - tree.Transform.Position).LengthSquared).Take((_group.HiredCount - 1) / _group.room)];
        foreach (IForest2TreeLocator taken in near) _freeTreeLocators.Remove(taken);
        return near;
    }

    private void RefreshLocators()
    {
        // Views are searched only after their list has changed. Whether a tree is workable changes
        // far more freely, so GiveWork tests that in each round.
        if (!_viewRegistryDirty) return;
        _viewRegistryDirty = false;
        _treeLocators.Clear();
        foreach (IView view in _viewRegistry.Views)
            if (view is IForest2TreeLocator locator) _treeLocators.Add(locator);
    }

    /// <summary>
    /// Choppers need a grown tree and planters a felled one, in an active forest and in a slot
    /// group at the matching stage. SendToTree relies on this when it takes TreeSlot and Tree as
    /// present.
    /// </summary>
    private bool IsWorkable(IForest2TreeLocator locator) =>
        locator.Exists() && locator.TreeSlot is { Tree: { Forest.IsActive: true } tree } slot && slot.Group.Stage == _stage
        && (_stage == Forest2TreeSlotGroupStage.Chop ? tree.IsMatured : tree.IsCut);

    private void SendToTree(ForestWorker2WorkerVM worker)
    {
        // Without an avatar there is no place to measure from; he stays idle and is tried again in
        // the next round.
        if (worker.CurrentAvatar is not { } avatar) return;
        Vector3 from = avatar.Transform.Position;
        (IForest2TreeLocator? nearest, float best) = (null, float.MaxValue);
        foreach (IForest2TreeLocator locator in _freeTreeLocators)
        {
            // Scores are squared distances. A tree 10 away scores 100, or 400 if a colleague's
            // target lies within 10 of it, so an uncrowded tree just under 20 away is preferred. A
            // forest without room adds 1,000,000, which puts its trees last but does not rule them
            // out.
            float distance = (locator.Transform.Position - from).LengthSquared + (HasRoom(locator.TreeSlot!.Tree!) ? 0 : FullDetour)
                + (IsCrowded(locator) ? RoomDetour : 0);
            if (distance < best) (nearest, best) = (locator, distance);
        }
        if (nearest == null) return;
        _freeTreeLocators.Remove(nearest);
        // Counted at once, so that the next worker in this round sees less room.
        CountIn(nearest);
        worker.SetTargetTree(nearest);
    }

    private bool IsCrowded(IForest2TreeLocator locator)
    {
        foreach (ForestWorker2WorkerVM worker in _workers)
            if (worker.TargetTreeLocator is { } busy && (busy.Transform.Position - locator.Transform.Position).LengthSquared < Crowded) return true;
        return false;
    }

    private void CountIn(IForest2TreeLocator locator)
    {
        if (locator.TreeSlot?.Tree is { } tree) _logsComing[tree.Forest] = _logsComing.GetValueOrDefault(tree.Forest) + tree.LogCount;
    }

    /// <summary>For its logs, and those of all trees that are felled there already.</summary>
    private bool HasRoom(Forest2Tree tree) => _stage != Forest2TreeSlotGroupStage.Chop
        || tree.Forest.HasRoomFor(tree, _logsComing.GetValueOrDefault(tree.Forest));
}

/// <summary>One worker: where he is going, and what he does there.</summary>
public sealed class ForestWorker2WorkerVM
{
    private readonly BasicBool _isHired = new();

    internal ForestWorker2WorkerVM(ForestWorker2OperationVM operation, int index, ForestWorker2Group.WorkerModel? model) =>
        (Operation, Index, Model) = (operation, index, model);

    public enum PositionStates
    {
        AtIdle = 0,
        MovingToTree = 1,
        AtTree = 2,
    }

    public enum WorkingStates
    {
        NotWorking = 0,
        Chopping = 1,
        Planting = 2,

        /// <summary>The tree is ready to fall, but there may be no room for its log.</summary>
        ChopperPushLog = 3,
    }

    public CallbackList<ForestWorker2WorkerVM> OnTargetTreeChanged { get; set; } = new();
    public CallbackList<ForestWorker2WorkerVM> OnPositionStateChanged { get; set; } = new();
    public CallbackList<ForestWorker2WorkerVM> OnWorkingStateChanged { get; set; } = new();

    public ForestWorker2OperationVM Operation { get; }

    public int Index { get; }

    /// <summary>What he looks like.</summary>
    public ForestWorker2Group.WorkerModel? Model { get; }

    public IBool IsHired => _isHired;

    public IForest2TreeLocator? TargetTreeLocator { get; private set; }

    public PositionStates PositionState { get; private set; }

    public WorkingStates WorkingState { get; private set; }

    /// <summary>Null until his model is there.</summary>
    public WorkerAvatar? CurrentAvatar { get; private set; }

    public bool IsChopper() => Operation.Group is ForestWorker2Group_Chopper;

    public void SetTargetTree(IForest2TreeLocator? locator)
    {
        // An unchanged value tells nobody, here and in the two setters below. The new value is
        // stored before the callbacks run, because listeners read it and may set a state
        // themselves.
        if (locator == TargetTreeLocator) return;
        TargetTreeLocator = locator;
        OnTargetTreeChanged.Invoke(this);
    }

    public void SetPositionState(PositionStates state)
    {
        if (state == PositionState) return;
        PositionState = state;
        OnPositionStateChanged.Invoke(this);
    }

    public void SetWorkingState(WorkingStates state)
    {
        if (state == WorkingState) return;
        WorkingState = state;
        OnWorkingStateChanged.Invoke(this);
    }

    public void SetCurrentAvatar(WorkerAvatar? avatar) => CurrentAvatar = avatar;

    /// <summary>He is free for another tree.</summary>
    public void FinishWorking()
    {
        (TargetTreeLocator, PositionState, WorkingState) = (null, PositionStates.AtIdle, WorkingStates.NotWorking);
        // All three values are already reset when the first listener is told, so none sees a
        // worker who is half finished. The callbacks run even for a value that was the same
        // before.
        OnTargetTreeChanged.Invoke(this);
        OnPositionStateChanged.Invoke(this);
        OnWorkingStateChanged.Invoke(this);
    }

    internal void Hire() => _isHired.SetValue(true);
}
