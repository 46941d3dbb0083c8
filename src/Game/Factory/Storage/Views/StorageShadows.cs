/*
 * Keeps one pooled shadow view on the ground for each entry of the list that the display was last
 * given. UpdateShadow stops if the new list equals the stored one; otherwise it stores a copy,
 * brings the number of views to the same count and sets up each with its entry, turned from the
 * world into the space of shadowParent. A view only copies these values into its local transform,
 * so it has to be a child of shadowParent.
 */
using Engine;
using KZRA.Core.MVC;
using KZRA.Core.Poolings;

namespace Brackwen.StorageFeature;

/// <summary>What one package covers of the ground.</summary>
public readonly record struct StorageShadowInputData(Vector3 Position, Quaternion Rotation, Vector3 Scale);

/// <summary>Darkens the ground below the lowest packages of a pile.</summary>
public sealed class StorageShadowDisplay : SceneComponent
{
    /// <summary>Copied for each package, and stretched to its size.</summary>
    [Needed] public StorageShadowInputDataView shadowTemplate = null!;

    /// <summary>Shadows lie on its ground.</summary>
    [Needed] public Transform shadowParent = null!;

    private readonly List<StorageShadowInputData> _activeShadowDatas = [];
    private readonly List<StorageShadowInputDataView> _views = [];

    /// <param name="firstRowShadowDatas">In the world.</param>
    public void UpdateShadow(IReadOnlyList<StorageShadowInputData> firstRowShadowDatas)
    {
        if (IsSame(firstRowShadowDatas)) return;
        _activeShadowDatas.Clear();
        _activeShadowDatas.AddRange(firstRowShadowDatas);
        // Views are taken from the end, so the first ones stay in use: going from five entries to
        // three gives back two and spawns none.
        while (_views.Count > _activeShadowDatas.Count)
        {
            ObjectPooling.DespawnOrDestroy(_views[^1]);
            _views.RemoveAt(_views.Count - 1);
        }
        while (_views.Count < _activeShadowDatas.Count) _views.Add(ObjectPooling.Spawn(shadowTemplate, shadowParent)!);
        for (int i = 0; i < _views.Count; i++) _views[i].Setup(Flatten(_activeShadowDatas[i]));
    }

    public void DespawnAllShadow() => UpdateShadow([]);

    private bool IsSame(IReadOnlyList<StorageShadowInputData> shadows)
    {
        if (shadows.Count != _activeShadowDatas.Count) return false;
        for (int i = 0; i < shadows.Count; i++)
            if (shadows[i] != _activeShadowDatas[i]) return false;
        return true;
    }

    private StorageShadowInputData Flatten(StorageShadowInputData shadow)
    {
        // Y becomes 0 in the space of the parent, so a package at any height gets its shadow on
        // the ground.
        Vector3 position = shadowParent.PointFromWorld(shadow.Position);
        return new(new(position.X, 0, position.Z), shadowParent.Rotation.Inverse * shadow.Rotation, shadow.Scale);
    }
}

/// <summary>One shadow; lies where its package stands.</summary>
public sealed class StorageShadowInputDataView : View<StorageShadowInputData>
{
    protected override void OnSetup()
    {
        base.OnSetup();
        (Transform.LocalPosition, Transform.LocalRotation) = (Data.Position, Data.Rotation);
        Transform.LocalScale = Data.Scale;
    }
}
