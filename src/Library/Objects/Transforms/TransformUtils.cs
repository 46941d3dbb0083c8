using Engine;

namespace KZRA.Core;

public static class TransformUtils
{
    /// <summary>From a child's own space, or the one it is placed in, into the parent's own.</summary>
    public static Matrix4 ChildToParentMatrix(Transform child, Transform parent, bool includeChild) =>
        includeChild || child == parent || !child.IsBelow(parent) ? AtoBMatrix(child, parent) : AtoBMatrix(child.Parent!, parent);

    /// <summary>Leads from one object's own space into another's.</summary>
    public static Matrix4 AtoBMatrix(Transform a, Transform b)
    {
        if (!a.IsBelow(b)) return b.FromWorld * a.ToWorld;
        // Without the way through the world this works below a parent of no size too.
        Matrix4 matrix = Matrix4.Identity;
        for (Transform at = a; at != b; at = at.Parent!) matrix = at.LocalMatrix * matrix;
        return matrix;
    }
}
