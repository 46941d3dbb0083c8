using Brackwen.TransportFeature;
using Engine;
using KZRA.Core;
using OstrelExtra.Pathing;

/// <summary>Finishes what authors leave open in the scene of a world.</summary>
public static class WorldInitHelpers
{
    /// <summary>When all parts of the world are there.</summary>
    public static void PostInit(WorldVisual world)
    {
        NicifyNodes(world);
        AddStorageShadow(world);
    }

    /// <summary>Names all places on the ways by number.</summary>
    public static void NicifyNodes(WorldVisual world)
    {
        List<OWNode> nodes = world.Object.GetAllInChildren<OWNode>(includeInactive: true);
        for (int i = 0; i < nodes.Count; i++) nodes[i].Name = $"{i}";
    }

    /// <summary>Loads on vehicles have none.</summary>
    public static void AddStorageShadow(WorldVisual world)
    {
        if (GameConfig.Instance.StorageShadowPrefab is not { } template) return;
        foreach (IStorageController storage in world.Object.GetAllInChildren<IStorageController>(includeInactive: true))
        {
            SceneObject place = ((SceneComponent)storage).Object;
            bool hasNone = storage is BridgeStorage || place.Get<StorageMeta>() is { noShadow: true }
                || place.GetInParents<ITransporter>(includeInactive: true) != null;
            if (hasNone) continue;
            SceneObject shadow = template.Clone(place);
            shadow.Name = place.Name + " Shadow";
            shadow.Transform.ResetToIdentity();
            shadow.Get<StorageShadow>()?.Setup(storage);
        }
    }

    /// <summary>Adds what measures the storages, for whoever tunes the factory.</summary>
    public static void AddStorageAnalyst(WorldVisual world)
    {
        foreach (IStorageController storage in world.Object.GetAllInChildren<IStorageController>(includeInactive: true))
            ((SceneComponent)storage).Object.GetOrAdd<StorageAnalyst>();
    }
}
