using System.Collections;
using Brackwen.ForestFeature;
using Brackwen.StorageFeature;
using Engine;
using Quenlatch.Components;

namespace Brackwen.ForestWorkerFeature;

/// <summary>Somebody who goes from tree to tree.</summary>
public abstract class OlderForester : SceneComponent
{
    public Forest forest = null!;
    [Needed] public BySpeedMovement feet = null!;
    [Needed] public WorkerAvatar avatar = null!;

    /// <summary>How far from the middle of the tree the worker stands.</summary>
    protected abstract float Distance { get; }

    protected abstract bool IsFor(Forest2Tree tree);

    protected abstract IEnumerator Work(Forest2Tree tree);

    protected override void OnEnabled() => StartRoutine(Live());

    private IEnumerator Live()
    {
        while (true)
        {
            Tree? tree = forest.Trees.Where(tree => tree.worker == null && tree.Data is { } state && IsFor(state))
                .MinBy(tree => Vector3.Distance(tree.Transform.Position, Transform.Position));
            if (tree == null)
            {
                avatar.AnimateToState("idle");
                yield return Wait.Seconds(0.5);
            }
            else yield return WorkOn(tree);
        }
    }

    private IEnumerator WorkOn(Tree tree)
    {
        tree.worker = this;
        try
        {
            Vector3 away = (Transform.Position - tree.Transform.Position).Normalized;
            bool isThere = false;
            avatar.AnimateToState("walk");
            avatar.SetAnimationWalkSpeed(feet.movingSpeed);
            feet.MoveToTarget(tree.Transform.Position + away * Distance, () => isThere = true, faceDirection: true);
            yield return Wait.Until(() => isThere);
            Transform.Forward = -away;
            yield return Work(tree.Data!);
        }
        finally
        {
            // Also when the worker is sent away: somebody else can go on.
            tree.worker = null;
        }
    }
}

/// <summary>Fells trees. The log goes to a storage, and the tree stands until there is room.</summary>
public sealed class Chopper : OlderForester
{
    public AStackStorage logStorage = null!;

    protected override float Distance => 2.6f;

    protected override bool IsFor(Forest2Tree tree) => tree.IsMatured;

    protected override IEnumerator Work(Forest2Tree tree)
    {
        avatar.AnimateToState("chop");
        while (tree.HP > 0)
        {
            yield return Wait.Seconds(1.2);
            tree.Chop(1);
        }
        avatar.AnimateToState("idle");
        yield return Wait.Until(() => logStorage.CanRequest(Storage2Action.Push));
        logStorage.Push(tree.TreeKind!.CreatePackageData());
        tree.Cut();
    }
}

/// <summary>Plants a new tree wherever one was felled.</summary>
public sealed class Planter : OlderForester
{
    public float plantTime = 4;

    protected override float Distance => 1.85f;

    protected override bool IsFor(Forest2Tree tree) => tree.IsCut;

    protected override IEnumerator Work(Forest2Tree tree)
    {
        avatar.AnimateToState("plant");
        yield return Wait.Seconds(plantTime);
        tree.Regrow();
    }
}
