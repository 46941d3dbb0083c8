using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Gives an image its picture.</summary>
public sealed class AssetSupplier_ImageSprite : AssetSupplier<Sprite, UiImage>
{
    /// <summary>Hides the image while it has no picture.</summary>
    public bool enableImageBySpriteExist = true;

    protected override void Supply()
    {
        if (enableImageBySpriteExist && Target is { } image) image.Enabled = false;
        base.Supply();
    }

    protected override void Apply(Sprite? asset)
    {
        if (Target is not { } image) return;
        image.Sprite = asset;
        if (enableImageBySpriteExist) image.Enabled = asset != null;
    }
}

/// <summary>Gives an image its material.</summary>
public sealed class AssetSupplier_ImageMaterial : AssetSupplier<Material, UiImage>
{
    protected override void Apply(Material? asset) => Target?.Material = asset;
}

/// <summary>Hands a material to whoever is wired.</summary>
public sealed class AssetSupplier_AnyMaterial : AssetSupplier<Material>
{
    public DesignerEvent<Material?> supplyAction = new();

    protected override void Apply(Material? asset) => supplyAction.Invoke(asset);
}

/// <summary>Gives a picture in the world its sprite.</summary>
public sealed class AssetSupplier_SpriteRendererSprite : AssetSupplier<Sprite, SceneSprite>
{
    protected override void Apply(Sprite? asset) => Target?.Sprite = asset;
}

/// <summary>Gives a text the sheet with its little pictures.</summary>
public sealed class AssetSupplier_TMPSpriteAsset : AssetSupplier<Sheet, UiLabel>
{
    protected override void Apply(Sheet? asset) => Target?.Sheet = asset;
}

/// <summary>Gives a figure or a machine its moves, as long as it is switched on.</summary>
public sealed class AssetSupplier_AnimatorController : AssetSupplier<StateSet, StateAnimator>
{
    protected override void Apply(StateSet? asset) => Target?.States = asset;

    protected override void Clear() => Apply(null);
}

/// <summary>Gives particles one of their pictures.</summary>
public sealed class AssetSupplier_ParticleSprite : AssetSupplier<Sprite, ParticleEffect>
{
    /// <summary>Its place among the pictures; places before it that are empty get it too.</summary>
    public int spriteIndex;

    protected override void Apply(Sprite? asset)
    {
        if (asset == null || Target is not { } particles) return;
        if (spriteIndex < particles.Sprites.Count) particles.Sprites[spriteIndex] = asset;
        while (particles.Sprites.Count <= spriteIndex) particles.Sprites.Add(asset);
    }
}
