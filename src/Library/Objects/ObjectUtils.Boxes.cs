using Engine;
using KZRA.Core;

namespace OstrelExtra;

public static partial class ObjectUtils
{
    /// <summary>The box around all such components here and below; one of no size at the world's origin if there are none.</summary>
    /// <param name="includeInactive">Takes those that are off too.</param>
    /// <param name="getBounds">What a component takes up; if left out, renderers and colliders know it themselves.</param>
    public static Box GetBounds<T>(SceneObject go, bool includeInactive = true, Func<T, Box>? getBounds = null) where T : SceneComponent =>
        Math3DUtils.UnionBounds(Boxes(go, includeInactive, getBounds));

    /// <summary>The box around such components of several objects; missing ones are skipped.</summary>
    public static Box GetBounds<T>(IEnumerable<SceneObject?> gos, bool includeInactive = true, Func<T, Box>? getBounds = null)
        where T : SceneComponent =>
        Math3DUtils.UnionBounds(gos.SelectMany(go => go.Exists() ? Boxes(go, includeInactive, getBounds) : []));

    public static Box GetRendererBounds(SceneObject go, bool includeInactive = true) => GetBounds<SceneRenderer>(go, includeInactive);

    public static Box GetColliderBounds(SceneObject go, bool includeInactive = true) => GetBounds<Collider>(go, includeInactive);

    /// <summary>The box around all meshes here and below, in the object's own space.</summary>
    public static Box GetAccurateLocalMeshBounds(SceneObject go, bool includeInactive = true)
    {
        Matrix4 fromWorld = go.Transform.FromWorld;
        return Math3DUtils.UnionBounds(
            go.GetAllInChildren<SceneMesh>(includeInactive).Select(mesh => mesh.LocalBox.Mapped(fromWorld * mesh.Transform.ToWorld)));
    }

    /// <summary>Lays things out in rows that make about a square, with its middle at the parent.</summary>
    public static void DistributeObjects<T>(IReadOnlyList<T> list, Transform parent, Vector2 spacing, float minRowX = 0)
        where T : SceneComponent
    {
        float rowLimit = MathF.Max(minRowX, MathF.Sqrt(list.Sum(item => Width(item))));
        Vector2 at = default;
        float rowHeight = 0;
        foreach (T item in list)
        {
            float width = Width(item);
            if (at.X + width > rowLimit)
            {
                at = new(0, at.Y + rowHeight + spacing.Y);
                rowHeight = 0;
            }
            Box box = GetRendererBounds(item.Object);
            item.Transform.Position += at - box.Min;
            rowHeight = MathF.Max(rowHeight, box.Size.Y);
            at.X += width;
        }
        Vector3 toMiddle = parent.Position - GetRendererBounds(parent.Object).Center;
        foreach (T item in list) item.Transform.Position += toMiddle;

        float Width(T item) => GetRendererBounds(item.Object).Size.X + spacing.X;
    }

    private static IEnumerable<Box> Boxes<T>(SceneObject go, bool includeInactive, Func<T, Box>? getBounds) where T : SceneComponent =>
        from component in go.GetAllInChildren<T>(includeInactive)
        where includeInactive || component.Enabled
        select getBounds?.Invoke(component) ?? component switch
        {
            Collider collider => collider.Bounds,
            SceneRenderer renderer => renderer.Box,
            _ => default,
        };
}
