using Engine;

namespace OstrelExtra;

/// <summary>What a <see cref="UiGroup"/> does to everything below it.</summary>
[Flags]
public enum CanvasGroupFeature
{
    Alpha = 1,
    Interactable = 2,
    BlockRaycasts = 4,
    IgnoreParentGroups = 8,
}

public static class CanvasGroupFeatureExt
{
    public const CanvasGroupFeature AllFeature = CanvasGroupFeature.Alpha | CanvasGroupFeature.Interactable
        | CanvasGroupFeature.BlockRaycasts | CanvasGroupFeature.IgnoreParentGroups;

    public static readonly IReadOnlyList<CanvasGroupFeature> Features = Enum.GetValues<CanvasGroupFeature>();

    /// <summary>The single flags, in order.</summary>
    public static IEnumerable<CanvasGroupFeature> Separate(this CanvasGroupFeature flags) =>
        Features.Where(single => flags.Contains(single));

    /// <summary>Whether the two share a flag.</summary>
    public static bool Contains(this CanvasGroupFeature a, CanvasGroupFeature b) => (a & b) != 0;

    /// <summary>True for any feature at all.</summary>
    public static bool IsAll(this CanvasGroupFeature flags) => flags.Contains(AllFeature);

    /// <param name="f">How opaque; the other features are on from 1.</param>
    public static void SetValue(this CanvasGroupFeature flag, UiGroup? group, float f)
    {
        if (!group.Exists()) return;
        switch (flag)
        {
            case CanvasGroupFeature.Alpha: group.Opacity = f; break;
            case CanvasGroupFeature.Interactable: group.Interactable = f >= 1; break;
            case CanvasGroupFeature.BlockRaycasts: group.BlocksHits = f >= 1; break;
            case CanvasGroupFeature.IgnoreParentGroups: group.IgnoreParents = f >= 1; break;
        }
    }

    /// <param name="threshold">From which value on all but the opacity are on.</param>
    public static void SetValues(this CanvasGroupFeature flags, UiGroup? group, float f, float threshold)
    {
        for (int i = 0; i < Features.Count; i++)
        {
            CanvasGroupFeature single = Features[i];
            if (flags.Contains(single)) single.SetValue(group, single == CanvasGroupFeature.Alpha ? f : f >= threshold ? 1 : 0);
        }
    }

    /// <summary>−1 without a group or for several flags.</summary>
    public static float GetValue(this CanvasGroupFeature flag, UiGroup? group) => !group.Exists() ? -1 : flag switch
    {
        CanvasGroupFeature.Alpha => group.Opacity,
        CanvasGroupFeature.Interactable => group.Interactable ? 1 : 0,
        CanvasGroupFeature.BlockRaycasts => group.BlocksHits ? 1 : 0,
        CanvasGroupFeature.IgnoreParentGroups => group.IgnoreParents ? 1 : 0,
        _ => -1,
    };
}
