using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Gives an image its material.</summary>
public sealed class SupplySelectorView_ImageMaterial : SupplySelectorView<Material, UiImage>
{
    protected override void DoSupply(Material? asset) => Target?.Material = asset;
}

/// <summary>Gives things in the world their material.</summary>
public sealed class SupplySelectorView_MeshMaterial : SupplySelectorView<Material>
{
    public List<SceneMesh> meshRenderer = [];

    protected override void DoSupply(Material? asset)
    {
        foreach (SceneMesh mesh in meshRenderer)
            if (mesh.Exists()) mesh.SharedMaterial = asset;
    }
}

/// <summary>Gives a text its material.</summary>
public sealed class SupplySelectorView_TMPMaterial : SupplySelectorView<Material, UiLabel>
{
    protected override void DoSupply(Material? asset) => Target?.Material = asset;
}

/// <summary>Gives a text the sheet with its little pictures.</summary>
public sealed class SupplySelectorView_TMPSpriteAsset : SupplySelectorView<Sheet, UiLabel>
{
    protected override void DoSupply(Sheet? asset) => Target?.Sheet = asset;
}

/// <summary>Gives particles their picture.</summary>
public sealed class SupplySelectorView_ParticleSprite : SupplySelectorView<Sprite, ParticleEffect>
{
    protected override void DoSupply(Sprite? asset)
    {
        if (asset == null || Target is not { } particles) return;
        if (particles.Sprites.Count == 0) particles.Sprites.Add(asset);
        else particles.Sprites[0] = asset;
    }
}
