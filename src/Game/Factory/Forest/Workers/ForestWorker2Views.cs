using Brackwen.ViewRegistryFeature;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SmartSpawner;

namespace Brackwen.ForestWorkerFeature;

/// <summary>Puts a group to work on the trees around it. Its list of workers goes to a spawner.</summary>
public sealed class ForestWorker2GroupView_Operation : View<ForestWorker2Group>
{
    public ForestWorker2OperationVM? Operation { get; private set; }

    public IReadOnlyList<ForestWorker2WorkerVM>? Workers => Operation?.Workers;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data is { } group && Object.GetInParents<IViewRegistry>(includeInactive: true) is { } registry) Operation = new(group, registry);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        Operation?.Dispose();
        Operation = null;
    }
}

/// <summary>A worker on his way through the forest. He is seen from the day on when he is hired.</summary>
public sealed class ForestWorker2WorkerVMView : View<ForestWorker2WorkerVM>
{
    /// <summary>Seconds without work after which he goes home.</summary>
    private const double Patience = 3;

    /// <summary>Seconds between two who come out in the morning.</summary>
    private const double Gap = 2;

    private SuppliedView? _model;
    private double _idle, _asleep;

    /// <summary>Where he waits until there is something to do; else wherever he is.</summary>
    public Transform? Home { get; set; }

    /// <summary>He begins at home and comes out after the colleagues before him: all at once, they would hide the forest.</summary>
    public void SleepAt(Transform home)
    {
        (Home, _asleep) = (home, (Data?.Index ?? 0) * Gap);
        Transform.SetPlace(home.Position, Quaternion.Identity);
    }

    protected override void Follow(ForestWorker2WorkerVM data)
    {
        Listen(data.IsHired, ShowModel);
        ShowModel();
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        _model?.Dispose();
        _model = null;
    }

    protected override void OnUpdate()
    {
        if (_asleep > 0) _asleep -= FrameTime.Step;
        else if (Data is { IsHired.Value: true } worker) Walk(worker, FrameTime.Step);
    }

    private void ShowModel()
    {
        if (_model == null && Data is { IsHired.Value: true, Model: { } model })
            _model = new(new(Data, model.viewSupply), Transform, resetTransform: true);
    }

    private void Walk(ForestWorker2WorkerVM worker, float step)
    {
        if (worker.TargetTreeLocator is not { } target || !target.Transform.Exists())
        {
            _idle += step;
            if (_idle < Patience || !Home.Exists() || Home.Position == Transform.Position) worker.SetPositionState(ForestWorker2WorkerVM.PositionStates.AtIdle);
            else Walk(worker, Home.Position - Transform.Position, step);
            return;
        }
        _idle = 0;
        Vector3 way = target.Transform.Position - Transform.Position;
        if (way.LengthSquared <= worker.Operation.Group.DistanceToTree) worker.SetPositionState(ForestWorker2WorkerVM.PositionStates.AtTree);
        else Walk(worker, way, step);
    }

    private void Walk(ForestWorker2WorkerVM worker, Vector3 way, float step)
    {
        worker.SetPositionState(ForestWorker2WorkerVM.PositionStates.MovingToTree);
        float reach = (float)worker.Operation.Group.MoveSpeedParameter.Value * step, length = way.Length;
        Transform.Position += reach >= length ? way : way * (reach / length);
        // A heading that lags behind looks like a person who turns while walking.
        if (way.LengthSquared > 1e-10f)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Quaternion.LookRotation(way), Math.Min(1, 8 * step));
    }
}

/// <summary>Workers begin in their hut. Without one they begin somewhere around, not all on one spot.</summary>
public sealed class ForestWorker2WorkerPositioningSpawnHandler : SceneComponent, ISpawnerSpawnHandler
{
    public Transform? hut;

    public void AfterObjectSpawned(ISmartSpawner spawner, EngineObject instance, object? data)
    {
        if (instance is not View<ForestWorker2WorkerVM> view) return;
        if (view is ForestWorker2WorkerVMView worker && hut.Exists()) worker.SleepAt(hut);
        else view.Transform.SetPlace(view.Transform.Position + new Vector3(GameRandom.Range(-10f, 10f), 0, GameRandom.Range(-10f, 10f)), Quaternion.Identity);
    }
}

/// <summary>Stands on the model of a worker and makes it do the work of his group.</summary>
public sealed class ForestWorker2WorkerModel : View<ForestWorker2WorkerVM>
{
    [Needed] public WorkerAvatar avatar = null!;

    private ForestWorker2WorkerVMView_Work? _view;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data is not { } worker) return;
        worker.SetCurrentAvatar(avatar);
        _view ??= worker.IsChopper()
            ? Object.Add<ForestWorker2WorkerVMView_Chopper>()
            : Object.Add<ForestWorker2WorkerVMView_Planter>();
        _view.Setup(worker);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        _view?.TearDown();
        Data?.SetCurrentAvatar(null);
    }
}
