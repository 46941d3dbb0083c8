using Engine;
using KZRA.Core.MVC;

namespace Brackwen.FactoryZoneFeature;

/// <summary>What a part of the factory is made of, by the factory's level.</summary>
public sealed class FactoryStructure_MaterialVariant : AssetContentByPrestige
{
    /// <summary>The first holds until a higher one is reached.</summary>
    public List<MaterialConfig> materialConfigs = [];

    public Material[] MaterialSelectors { get; private set; } = [];

    protected override void Refresh(int prestigeIndex)
    {
        MaterialConfig choice = materialConfigs[0];
        foreach (MaterialConfig config in materialConfigs)
            if (config.prestigeIndex <= prestigeIndex && config.prestigeIndex > choice.prestigeIndex) choice = config;
        MaterialSelectors = choice.materialSelectors;
    }

    public sealed class MaterialConfig
    {
        /// <summary>The entry holds from this factory level on.</summary>
        public int prestigeIndex;

        /// <summary>A selector for each material of the renderers that follow it.</summary>
        public Material[] materialSelectors = [];
    }
}

public sealed class FactoryStructure_MaterialVariantView : View<FactoryStructure_MaterialVariant>
{
    public Material[]? MaterialSelectors => Data?.MaterialSelectors;

    public int Variant => Data?.World.PrestigeIndex ?? 0;
}
