using Engine;
using KZRA.Core;
using KZRA.Core.Poolings;
using OstrelExtra;

namespace KZRA.Supports.AssetSupply;

/// <summary>Copies of templates that the supply has given.</summary>
internal static class SuppliedCopies
{
    /// <param name="resetTransform">Puts the copy where its parent is, in its own size.</param>
    public static T? Spawn<T>(T template, Transform parent, bool usePooling, bool resetTransform) where T : EngineObject
    {
        T? copy = usePooling ? ObjectPooling.Spawn(template, parent) : template.Clone(parent.Object);
        if (resetTransform) ObjectUtils.GetGameObject(copy)?.Transform.ResetToIdentity();
        return copy;
    }

    /// <summary>Gives copies back to their pool. Those that come from none are destroyed.</summary>
    public static void Despawn(EngineObject copy) => ObjectPooling.DespawnOrDestroy(copy);
}
