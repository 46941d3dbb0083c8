using Engine;
using KZRA.Core;
using Pools = OstrelExtra.Pooling.Pooling;

namespace OstrelExtra.Composition;

/// <summary>Makes a view for each node.</summary>
public abstract class AComposableListSpawner : ComposableListView
{
    /// <summary>Where the views go.</summary>
    [Needed] public Transform spawnRoot = null!;

    /// <summary>Views that an author placed there go with the first set-up.</summary>
    public bool initClearSpawnRoot;

    /// <summary>Uses views again.</summary>
    public bool usePooling = true;

    /// <summary>Places views where their parent is.</summary>
    public bool spawnResetTransform;

    /// <summary>With <see cref="spawnResetTransform"/>: gives them their own size, too.</summary>
    public bool spawnResetScale;

    private readonly List<SceneComponent> _views = [];
    private bool _initClearedSpawnRoot;

    public override void Setup(IEnumerable<IComposable> data)
    {
        base.Setup(data);
        if (initClearSpawnRoot && !_initClearedSpawnRoot)
            spawnRoot.ClearChildren(pred: static child => child.Get<IComposableView>() != null);
        _initClearedSpawnRoot = true;
        foreach (IComposable element in data ?? []) SpawnView(element);
    }

    public override void TearDown()
    {
        base.TearDown();
        foreach (SceneComponent view in _views)
        {
            if (!view.Exists()) continue;
            ((IComposableView)view).TearDownComposable();
            if (usePooling) Pools.DespawnOrDestroy(view);
            else view.Object.Destroy();
        }
        _views.Clear();
    }

    /// <summary>The template that shows a node: a composable view.</summary>
    protected abstract SceneComponent? GetPrefab(IComposable element);

    /// <summary>There is no template for a node, which therefore gets no view.</summary>
    protected virtual void OnNoPrefab(IComposable element) => Log.Error($"{this}. No view prefab found for {element}", this);

    private void SpawnView(IComposable element)
    {
        if (GetPrefab(element).OrNull() is not { } prefab)
        {
            OnNoPrefab(element);
            return;
        }
        if (prefab is not IComposableView)
        {
            Log.Error($"{this}. {prefab} is not {typeof(IComposableView)}", this);
            return;
        }
        SceneComponent view = usePooling ? Pools.Spawn(prefab, spawnRoot)! : prefab.Clone(spawnRoot.Object);
        if (spawnResetTransform) view.Transform.ResetToIdentity(spawnResetScale);
        else view.Transform.LocalScale = Vector3.One;
        ((IComposableView)view).SetupComposable(element);
        _views.Add(view);
    }
}
