using Engine;
using KZRA.Core;

/// <summary>Marks an area that cameras may show.</summary>
public sealed class WorldBoundsComponent : SceneComponent
{
    /// <summary>The box around the object's place, whatever its rotation and scale.</summary>
    public Box bounds;

    /// <summary>For the one who walks there, not for the view from above.</summary>
    public bool isForFirstPerson;

    /// <summary>In the world.</summary>
    public Box Bounds => new(Transform.Position + bounds.Center, bounds.Extents);

    public bool IsForFirstPerson => isForFirstPerson;

    public static WorldBoundsComponent[] FindAll(Transform below) =>
        [.. below.Object.GetAllInChildren<WorldBoundsComponent>(includeInactive: true)];

    /// <summary>One box around those of a kind that are switched on; empty without any.</summary>
    public static Box Unite(IEnumerable<WorldBoundsComponent> areas, bool isForFirstPerson) => Math3DUtils.UnionBounds(
        areas.Where(area => area.Exists() && area.Enabled && area.isForFirstPerson == isForFirstPerson).Select(static area => area.Bounds));
}
