using System.Collections;
using Brackwen.StorageFeature;
using Engine;
using Quenlatch.Components;
using Varrow.Idle;

namespace Brackwen.ForestWorkerFeature;

/// <summary>A tree of the older forest. It is felled, planted again, and grows.</summary>
public sealed class Tree : SceneComponent
{
    /// <summary>In seconds.</summary>
    public float growTime = 30;

    public float hitPoints = 5;
    [Needed] public SceneObject grown = null!;
    [Needed] public SceneObject stump = null!;

    internal SceneComponent? worker;

    private float _maturity = 1, _hp;

    public bool IsCut { get; private set; }

    public bool IsMatured => !IsCut && _maturity >= 1;

    public void OnChopHit(float damage) => _hp -= damage;

    public bool HasFallen => _hp <= 0;

    public void CutDown() => Show(isCut: true, 1);

    public void Replant() => Show(isCut: false, 0);

    protected override void OnStarted() => Show(isCut: false, 1);

    protected override void OnUpdate()
    {
        if (!IsCut && _maturity < 1) Show(isCut: false, _maturity + FrameTime.Step / growTime);
    }

    private void Show(bool isCut, float maturity)
    {
        (IsCut, _maturity, _hp) = (isCut, Math.Min(maturity, 1), hitPoints);
        (grown.Active, stump.Active) = (!isCut, isCut);
        grown.Transform.LocalScale = Vector3.One * (0.2f + 0.8f * _maturity);
    }
}

/// <summary>Somebody who goes from tree to tree.</summary>
public abstract class OlderForester : SceneComponent
{
    /// <summary>Holds the trees.</summary>
    public SceneObject forest = null!;
    [Needed] public BySpeedMovement feet = null!;
    [Needed] public WorkerAvatar avatar = null!;

    /// <summary>From the middle of the tree.</summary>
    protected abstract float Distance { get; }

    protected abstract bool IsFor(Tree tree);

    protected abstract IEnumerator Work(Tree tree);

    protected override void OnEnabled() => StartRoutine(Live());

    private IEnumerator Live()
    {
        while (true)
        {
            Tree? tree = forest.GetAllInChildren<Tree>().Where(tree => tree.worker == null && IsFor(tree)).MinBy(tree => Vector3.Distance(tree.Transform.Position, Transform.Position));
            if (tree == null)
            {
                avatar.AnimateToState("idle");
                yield return Wait.Seconds(0.5);
                continue;
            }
            tree.worker = this;
            Vector3 away = (Transform.Position - tree.Transform.Position).Normalized;
            bool isThere = false;
            avatar.AnimateToState("walk");
            avatar.SetAnimationWalkSpeed(feet.movingSpeed);
            feet.MoveToTarget(tree.Transform.Position + away * Distance, () => isThere = true, faceDirection: true);
            yield return Wait.Until(() => isThere);
            Transform.Forward = -away;
            yield return Work(tree);
            tree.worker = null;
        }
    }
}

/// <summary>Fells trees. The log goes to a storage, and the tree stands until there is room.</summary>
public sealed class Chopper : OlderForester
{
    [Needed] public World world = null!;
    public AStackStorage logStorage = null!;

    protected override float Distance => 2.6f;

    protected override bool IsFor(Tree tree) => tree.IsMatured;

    protected override IEnumerator Work(Tree tree)
    {
        avatar.AnimateToState("chop");
        while (!tree.HasFallen)
        {
            yield return Wait.Seconds(1.2);
            tree.OnChopHit(1);
        }
        avatar.AnimateToState("idle");
        yield return Wait.Until(() => logStorage.CanRequest(Storage2Action.Push));
        logStorage.Push(world.Compositions!.TreeSystem.DefaultTree!.CreatePackageData());
        tree.CutDown();
    }
}

/// <summary>Plants a new tree wherever one was felled.</summary>
public sealed class Planter : OlderForester
{
    public float plantTime = 4;

    protected override float Distance => 1.85f;

    protected override bool IsFor(Tree tree) => tree.IsCut;

    protected override IEnumerator Work(Tree tree)
    {
        avatar.AnimateToState("plant");
        yield return Wait.Seconds(plantTime);
        tree.Replant();
    }
}
