/*
 * Sends movers down paths at random intervals. OnCreated makes one spawner for each template;
 * OnUpdate then counts down, picks a spawner and a path at random and hands both to Send. Send
 * places the new mover at the start of the path and sets it going, and the completed move returns
 * it to the spawner it came from.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

/// <summary>Sends something along one of its paths now and then. Whatever has arrived goes.</summary>
public sealed class PathMovingSpawner : SceneComponent
{
    /// <summary>Copied for each kind of mover.</summary>
    [Needed] public SimpleSpawner spawnerPrefab = null!;

    /// <summary>Templates with a <see cref="SimplePathMover"/> on top.</summary>
    public List<SceneObject> moverPrefabs = [];
    public List<SimplePath> paths = [];

    /// <summary>The seconds from one to the next.</summary>
    public RangeFloat interval = new(5, 10);

    /// <summary>
    /// Filled once in OnCreated, so later changes to moverPrefabs have no effect, while paths is
    /// read anew for each send.
    /// </summary>
    private readonly List<SimpleSpawner> _spawners = [];

    public IReadOnlyList<SimpleSpawner> Spawners => _spawners;

    /// <summary>
    /// Starts at 0, so the first update sends at once. With 0.01 left and a step of 0.02 it falls
    /// to -0.01, and the next frame sends.
    /// </summary>
    public float SpawnCooldown { get; private set; }

    protected override void OnCreated()
    {
        foreach (SceneObject mover in moverPrefabs)
        {
            SimpleSpawner spawner = spawnerPrefab.Clone(Object);
            spawner.SetPrefab(mover);
            _spawners.Add(spawner);
        }
    }

    protected override void OnUpdate()
    {
        if (SpawnCooldown > 0)
        {
            SpawnCooldown -= FrameTime.Step;
            return;
        }
        // Set before the pick, so a failed pick also waits a full interval and does not log an
        // error every frame.
        SpawnCooldown = interval.Rnd;
        if (_spawners.GetRandom() is { } spawner && paths.GetRandom() is { } path) Send(spawner, path);
        else Logger.Error<PathMovingSpawner>(this, "Bad rnd spawner");
    }

    private static void Send(SimpleSpawner spawner, SimplePath path)
    {
        EngineObject? sent = spawner.SpawnMore(1).FirstOrDefault();
        if ((sent as SceneObject)?.Get<SimplePathMover>() is not { } mover)
        {
            Logger.Error<PathMovingSpawner>(spawner, "No mover in {0} from {1}", sent, spawner);
            if (sent.Exists()) spawner.Despawn(sent);
            return;
        }
        if (path.GetPathStart(worldSpace: true, out Vector3 start, out Vector3 forward, out _))
        {
            // The mover turns towards its target bit by bit, so target and rotation are set
            // together; otherwise it would set off still turning.
            mover.SetTargetForward(forward);
            (mover.Transform.Position, mover.Transform.Rotation) = (start, Quaternion.LookRotation(forward));
        }
        // A path of length 0 completes inside this call, so the mover is despawned before it
        // returns.
        mover.MoveAlong(path, new() { onComplete = () => spawner.Despawn(sent) });
    }
}
