using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Gives images their picture.</summary>
public sealed class SupplySelectorView_ImageSprite : SupplySelectorView<Sprite>
{
    /// <summary>What shows the picture; the one beside it, if left out.</summary>
    public List<UiImage> images = [];

    /// <summary>Whether the picture takes the place of the image's own, or covers it for a while.</summary>
    public Mode applyMode = Mode.ToOverrideSprite;

    /// <summary>Hides the images while they have no picture.</summary>
    public bool enableImageBySpriteExist = true;

    public enum Mode
    {
        ToSprite = 0,
        ToOverrideSprite = 1,
    }

    protected override void DoSupply(Sprite? asset)
    {
        if (images.Count == 0 && Get<UiImage>() is { } beside) images.Add(beside);
        foreach (UiImage image in images)
        {
            if (!image.Exists()) continue;
            if (enableImageBySpriteExist) image.Enabled = asset != null;
            if (applyMode == Mode.ToSprite) image.Sprite = asset;
            else image.OverrideSprite = asset;
        }
    }
}
