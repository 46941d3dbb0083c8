using Engine;

namespace OstrelExtra;

/// <summary>Names a place within an object, such as the amount on a chest.</summary>
public sealed class Locator : SceneComponent
{
    public string label = "";

    /// <summary>A list for callers who need the places only for a moment.</summary>
    [field: RunState] public static List<Locator> TempList { get; } = [];

    /// <summary>All places of an object; null without one.</summary>
    /// <param name="target">A scene object or one of its components.</param>
    public static Locator[]? Locate(object? target, bool includeInactive) =>
        ObjectUtils.GetGameObject(target).OrNull()?.GetAllInChildren<Locator>(includeInactive).ToArray();

    /// <summary>The first place of that name.</summary>
    public static Locator? Locate(object? target, string? label, bool includeInactive) =>
        Locate(target, includeInactive)?.FirstOrDefault(place => place.label == label);

    public static void LocateAllNonAlloc(object? target, bool includeInactive, List<Locator> list)
    {
        list.Clear();
        ObjectUtils.GetGameObject(target).OrNull()?.GetAllInChildren(list, includeInactive);
    }

    public static void LocateAllNonAlloc(object? target, bool includeInactive, string? label, List<Locator> list)
    {
        LocateAllNonAlloc(target, includeInactive, list);
        for (int i = list.Count - 1; i >= 0; i--)
            if (list[i].label != label) list.RemoveAt(i);
    }
}
