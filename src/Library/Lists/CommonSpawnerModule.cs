using System.Diagnostics.CodeAnalysis;
using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using KZRA.Core.Poolings;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;

namespace SmartSpawner;

/// <summary>All that most lists need: one template, one parent, and views that get their items.</summary>
public sealed class CommonSpawnerModule : SceneComponent, ISpawnerGeneralHandler, ISpawnerTargetProvider, ISpawnerSpawnHandler
{
    /// <summary>What an author placed below the parent goes before the first list comes.</summary>
    public bool clearOnInit = true;

    /// <summary>A new list takes the place of the one before.</summary>
    public bool despawnPreviousBeforeSpawn = true;

    /// <summary>Gives views their items.</summary>
    public bool spawnAttemptViewSetup = true;

    /// <summary>Places views where their parent is.</summary>
    public bool spawnResetTransform = true;

    /// <summary>Gives them their own size, too, if their place is reset.</summary>
    public bool spawnResetTransformIncludeScale = true;

    /// <summary>Where views come from and go to.</summary>
    public CustomSpawnType customSpawnType;

    /// <summary>Names the pool for <see cref="CustomSpawnType.Pooling"/>.</summary>
    public IPoolIdProvider? poolIdProvider;

    public bool providePrefab = true;

    /// <summary>What shows an item: a view, or an object that has one.</summary>
    public EngineObject? prefab;

    public bool provideParent = true;
    public Transform? parent;

    private bool _hasInit;

    public enum CustomSpawnType
    {
        /// <summary>The spawner decides where views come from.</summary>
        None = 0,

        /// <summary>A pool of their own.</summary>
        Pooling = 1,

        /// <summary>They are made for one list and destroyed with it.</summary>
        InstantiateAndDestroy = 10,
    }

    public void TryInit()
    {
        if (_hasInit) return;
        _hasInit = true;
        if (clearOnInit && provideParent) parent.OrNull()?.ClearChildren(immediate: true);
    }

    public void BeforeSpawn(ISmartSpawner spawner)
    {
        TryInit();
        if (despawnPreviousBeforeSpawn) spawner.SmartDespawn();
    }

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => providePrefab;

    public bool ShouldProvideParentFor(ISmartSpawner spawner, object? data, int index) => provideParent;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => ViewOn(prefab);

    /// <summary>The view that an object has on it, for whoever names the object.</summary>
    public static EngineObject? ViewOn(EngineObject? prefab) => prefab is SceneObject whole
        ? whole.Components.FirstOrDefault(static component => component is IView or IComposableView or ILifeCycleView) ?? prefab
        : prefab;

    public Transform? ProvideParent(ISmartSpawner spawner, object? data, int index) => parent;

    public bool DoCustomSpawnBehavior(
        ISmartSpawner spawner, EngineObject prefab, Transform? parent, object? data, [NotNullWhen(true)] out EngineObject? instance)
    {
        instance = customSpawnType switch
        {
            CustomSpawnType.Pooling => ObjectPooling.Spawn(prefab, parent, poolIdProvider),
            CustomSpawnType.InstantiateAndDestroy => prefab.Clone(parent?.Object),
            _ => null,
        };
        return instance != null;
    }

    public bool DoCustomDespawnBehavior(ISmartSpawner spawner, EngineObject instance, object? data)
    {
        if (customSpawnType == CustomSpawnType.Pooling) ObjectPooling.DespawnOrDestroy(instance, poolIdProvider);
        else if (customSpawnType == CustomSpawnType.InstantiateAndDestroy) (ObjectUtils.GetGameObject(instance) ?? instance).Destroy();
        else return false;
        return true;
    }

    public void AfterObjectSpawned(ISmartSpawner spawner, EngineObject instance, object? data)
    {
        if (spawnResetTransform) ObjectUtils.GetGameObject(instance)?.Transform.ResetToIdentity(spawnResetTransformIncludeScale);
        if (spawnAttemptViewSetup) Tell(spawner, instance, data, isSetup: true);
    }

    public void BeforeObjectDespawn(ISmartSpawner spawner, EngineObject instance, object? data)
    {
        if (spawnAttemptViewSetup) Tell(spawner, instance, data, isSetup: false);
    }

    protected override void OnCreated() => TryInit();

    private void Tell(ISmartSpawner spawner, EngineObject instance, object? data, bool isSetup)
    {
        try
        {
            if (isSetup) _Helper.TrySetupOnSpawn(spawner, instance, data);
            else _Helper.TryTeardownOnDespawn(spawner, instance, data);
        }
        catch
        {
            Log.Error($"{this} {(isSetup ? "setup" : "teardown")} exception", this);
            throw;
        }
    }
}
