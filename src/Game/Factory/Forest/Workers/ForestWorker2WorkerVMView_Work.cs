/*
 * Turns the state of a worker into animation, work on the tree and pay. Position changes arrive
 * through callbacks and RefreshAvatar starts the work once he is at his tree, while OnUpdate calls
 * Work in each frame. A chopper does damage through events of the animation clip, then waits in
 * ChopperPushLog until the forest has room for the logs. A planter instead runs a timer. Both end
 * with FinishWorking, which drops the target and so must come after everything that needs the
 * tree.
 */
using Brackwen.ForestFeature;
using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using PositionStates = Brackwen.ForestWorkerFeature.ForestWorker2WorkerVM.PositionStates;
using WorkingStates = Brackwen.ForestWorkerFeature.ForestWorker2WorkerVM.WorkingStates;

namespace Brackwen.ForestWorkerFeature;

/// <summary>What a worker does at his tree, and how that looks.</summary>
public abstract class ForestWorker2WorkerVMView_Work : View<ForestWorker2WorkerVM>
{
    protected WorkerAvatar? Avatar => Data?.CurrentAvatar;

    protected Forest2TreeSlot? TargetSlot => Data?.TargetTreeLocator?.TreeSlot;

    protected override void Follow(ForestWorker2WorkerVM data)
    {
        Listen(data.OnPositionStateChanged, RefreshAvatar);
        Listen(data.OnWorkingStateChanged, RefreshAvatar);
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        // The worker may have changed state before this view came to him, so the avatar is brought
        // up to date once without waiting for a callback.
        if (Data != null) RefreshAvatar();
    }

    protected override void OnUpdate()
    {
        if (Data is { } worker) Work(worker, FrameTime.Step);
    }

    public abstract void RefreshAvatar();

    protected abstract void Work(ForestWorker2WorkerVM worker, float step);

    /// <summary>Pays the group, and shows it above the tree.</summary>
    protected void AddGold(ForestWorker2Group group, IForest2TreeLocator locator, double amount)
    {
        // The scope covers only the payment, not the effects below.
        using (new ResourceContextual.AllScope(ResourceContextual.Work, ResourceContextual.Forest)) group.Resource.AddAmount(amount);
        Vector3 above = locator.Transform.Position + Vector3.Up * 8;
        if (locator.IsVisible()) FXController.Current?.SpawnCashFX(above, amount, null);
        else FXController.Current?.SpawnCashFXIfVisible(above, amount, null);
    }
}

/// <summary>Every blow of the animation takes from the tree. When nothing holds it any more and there is room for its logs, it falls.</summary>
public sealed class ForestWorker2WorkerVMView_Chopper : ForestWorker2WorkerVMView_Work
{
    private static readonly NameHash ChopSpeedMult = "chopSpeedMult";

    private ForestWorker2Group_Chopper? Group => Data?.Operation.Group as ForestWorker2Group_Chopper;

    public override void RefreshAvatar()
    {
        // Only a worker who is not yet working is handled. That ends the nested call which
        // SetWorkingState causes below, and keeps later position changes from breaking off the
        // chopping.
        if (Data is not { WorkingState: WorkingStates.NotWorking } worker || Avatar is not { } avatar) return;
        switch (worker.PositionState)
        {
            case PositionStates.AtTree when TargetSlot?.Tree is { } tree:
                // The state first: it comes back here.
                worker.SetWorkingState(tree.HP > 0 ? WorkingStates.Chopping : WorkingStates.ChopperPushLog);
                avatar.ToggleAllTools(false);
                avatar.AnimateToState(tree.HP > 0 ? "chop" : "idle");
                break;
            case PositionStates.MovingToTree:
                avatar.ToggleAllTools(false);
                avatar.AnimateToState("walk");
                break;
            default:
                avatar.ToggleAllTools(false);
                avatar.AnimateToState("idle");
                break;
        }
    }

    public void OnAnimationClipEvent(string name)
    {
        if (Data is not { } worker) return;
        // Damage hangs on the clip's own event, so a faster animation also fells faster. The check
        // of the state ignores blows that arrive when he is no longer chopping.
        if (name == "axe_left") Avatar?.ShowTools(WorkerTool.ToolType.Axe, WorkerTool.Hand.Left);
        else if (name == "axe_right") Avatar?.ShowTools(WorkerTool.ToolType.Axe, WorkerTool.Hand.Right);
        else if (name == "chop" && worker.WorkingState == WorkingStates.Chopping && TargetSlot?.Tree is { } tree) Chop(worker, tree);
    }

    protected override void Follow(ForestWorker2WorkerVM data)
    {
        base.Follow(data);
        if (Group is not { } group) return;
        Listen(Avatar?.Animator?.Object.GetOrAdd<AnimationClipEventTeller>().StringTold, OnAnimationClipEvent);
        Listen(group.ChopSpeedParameter, UpdateChopSpeed);
        // Sets the speed at the start, before any upgrade changes it.
        UpdateChopSpeed();
    }

    protected override void Work(ForestWorker2WorkerVM worker, float step)
    {
        if (worker is not { WorkingState: WorkingStates.ChopperPushLog, PositionState: PositionStates.AtTree }) return;
        // Without a storage he keeps waiting, since the first one is needed below.
        if (Group is not { } group || TargetSlot?.Tree is not { } tree || tree.Forest.LogStorages.Count == 0) return;
        // NotWorking is only passed through: its callback runs RefreshAvatar, which finds him at a
        // tree with HP left and sets Chopping again.
        if (tree.HP > 0)
        {
            // The kind has become harder meanwhile.
            worker.SetWorkingState(WorkingStates.NotWorking);
            return;
        }
        // Asked again in each frame until there is room. This counts the tree's own logs but not
        // those expected from colleagues, so whoever comes first gets the place.
        if (!tree.Forest.HasRoomFor(tree) || tree.TreeKind is not { } kind) return;
        IStorage2 storage = tree.Forest.LogStorages[0];
        tree.Cut();
        AddGold(group, worker.TargetTreeLocator!, (kind.Props.ChopGoldProp?.Value ?? 0) * group.ChopGoldMult);
        // Stops early if the storage fills up; logs beyond that are not created.
        for (int i = 0; i < kind.logCount && !storage.IsFull(); i++)
        {
            IPackage2 log = kind.CreatePackageData();
            PackageSights.Leave(log, worker.TargetTreeLocator!.Transform);
            storage.AddPackage(log);
        }
        // Last, because the pay and the logs above still read the target that this clears.
        worker.FinishWorking();
    }

    private void Chop(ForestWorker2WorkerVM worker, Forest2Tree tree)
    {
        tree.Chop(Group?.ChopDamage ?? 0);
        if (tree.HP > 0) return;
        // RefreshAvatar does nothing in this state, so the animation and the tools are changed
        // here by hand.
        worker.SetWorkingState(WorkingStates.ChopperPushLog);
        Avatar?.AnimateToState("idle");
        Avatar?.ToggleAllTools(false);
    }

    /// <summary>
    /// With a clip of 1 second, a base duration of 2 and a chop speed of 3, the factor is 1 / 2 * 3
    /// = 1.5. Without a group it is 1.
    /// </summary>
    private void UpdateChopSpeed() =>
        Avatar?.Animator?.SetParameter(ChopSpeedMult, (float)(Group?.ChopSpeedMult ?? 1));
}

public sealed class ForestWorker2WorkerVMView_Planter : ForestWorker2WorkerVMView_Work
{
    /// <summary>
    /// Seconds spent on the present tree; Work sets it to 0 whenever he is not planting.
    /// </summary>
    private float _plantTimer;

    public override void RefreshAvatar()
    {
        if (Data is not { } worker || Avatar is not { } avatar) return;
        // Arriving at a felled tree sets Planting further down, and the callback from that comes
        // back to this branch, which starts the animation.
        if (worker.WorkingState == WorkingStates.Planting) avatar.AnimateToState("plant");
        else if (worker.WorkingState != WorkingStates.NotWorking) return;
        else if (worker.PositionState == PositionStates.MovingToTree) avatar.AnimateToState("walk");
        else if (worker.PositionState == PositionStates.AtTree && TargetSlot?.Tree is { IsCut: true }) worker.SetWorkingState(WorkingStates.Planting);
        else avatar.AnimateToState("idle");
    }

    protected override void Work(ForestWorker2WorkerVM worker, float step)
    {
        // Somebody else, such as a new factory, has let the tree grow.
        if (worker.TargetTreeLocator != null && TargetSlot?.Tree is not { IsCut: true }) worker.FinishWorking();
        // This also catches a worker whose tree was found grown just above: he has finished
        // without pay, and no time carries over to his next tree.
        if (worker.WorkingState != WorkingStates.Planting) _plantTimer = 0;
        else if (worker.PositionState == PositionStates.AtTree && worker.Operation.Group is ForestWorker2Group_Planter group)
        {
            _plantTimer += step;
            // The duration is read in each frame, so a shorter one helps a planting that has
            // already begun.
            if (_plantTimer < group.PlantTime) return;
            _plantTimer = 0;
            IForest2TreeLocator locator = worker.TargetTreeLocator!;
            // His own tree comes after the neighbours he takes for hired colleagues who are not
            // shown. Each tree pays in full, so two neighbours bring three times PlantGold.
            foreach (IForest2TreeLocator place in worker.Operation.TakeNeighbours(locator).Append(locator))
            {
                place.TreeSlot!.Plant();
                AddGold(group, place, group.PlantGold);
            }
            worker.FinishWorking();
        }
    }
}
