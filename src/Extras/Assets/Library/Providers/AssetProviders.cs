using Engine;

namespace Qxv.AssetManager;

/// <summary>Gives an image its picture.</summary>
public sealed class ImageSpriteProvider : AssetProvider<Sprite, UiImage>
{
    protected override void DoUpdateAsset(UiImage shown, Sprite? asset) => shown.Sprite = asset;
}

/// <summary>Gives an image its material.</summary>
public sealed class ImageMaterialProvider : AssetProvider<Material, UiImage>
{
    protected override void DoUpdateAsset(UiImage shown, Material? asset) => shown.Material = asset;
}

/// <summary>Gives something in the world its material.</summary>
public sealed class RendererMaterialProvider : AssetProvider<Material, SceneRenderer>
{
    protected override void DoUpdateAsset(SceneRenderer shown, Material? asset) => shown.SharedMaterial = asset;
}

/// <summary>Gives a picture in the world its sprite.</summary>
public sealed class SpriteRendererSpriteProvider : AssetProvider<Sprite, SceneSprite>
{
    protected override void DoUpdateAsset(SceneSprite shown, Sprite? asset) => shown.Sprite = asset;
}

/// <summary>Gives a text the sheet with its little pictures.</summary>
public sealed class TMProSpriteAssetProvider : AssetProvider<Sheet, UiLabel>
{
    protected override void DoUpdateAsset(UiLabel shown, Sheet? asset) => shown.Sheet = asset;
}

/// <summary>Gives a text its font.</summary>
public sealed class TMProFontProvider : AssetProvider<Font, UiLabel>
{
    /// <summary>The text's material in the library, if it has one.</summary>
    public AssetSelector materialSelector = new();

    protected override void Invalidate()
    {
        base.Invalidate();
        materialSelector.Invalidate();
    }

    protected override void DoUpdateAsset(UiLabel shown, Font? asset)
    {
        shown.Font = asset;
        if (AssetSelector.UseValue<Material>(materialSelector) is { } material) shown.Material = material;
    }
}
