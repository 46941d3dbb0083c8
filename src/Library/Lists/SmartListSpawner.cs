/*
 * Makes views in list order for the whole of FinalDatas in one pass, skips items for which
 * SpawnView gives null, and uses ObjectPooling to take and return views.
 */
using Engine;
using KZRA.Core.Poolings;

namespace SmartSpawner;

/// <summary>Shows all items at once.</summary>
public sealed class SmartListSpawner : ASmartListSpawner
{
    protected override void SpawnItems()
    {
        for (int i = 0; i < FinalDatas.Count; i++)
            if (SpawnView(FinalDatas[i], i) is { } view) Remember(view, FinalDatas[i]);
    }

    protected override EngineObject Take(EngineObject prefab, Transform? parent) => ObjectPooling.Spawn(prefab, parent)!;

    protected override void GiveBack(EngineObject view) => ObjectPooling.DespawnOrDestroy(view);
}
