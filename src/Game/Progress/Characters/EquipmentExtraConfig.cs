using Engine;
using Items;

namespace CharacterXItem;

/// <summary>How whoever wears something holds it.</summary>
public sealed class EquipmentExtraConfig : AuthoredAsset
{
    [Needed] public ItemConfig targetItem = null!;
    public EquipmentSide equipmentSide;

    /// <summary>The character moves differently with it.</summary>
    public List<AnimationConfig> animationConfigs = [];

    public sealed class AnimationConfig
    {
        /// <summary>A state of one of the figure's layers, but not of the first. Things that are worn together need different ones.</summary>
        public string characterAnimationState = "";

        /// <summary>The state of the character in which the entry holds.</summary>
        public string stateToOverrideInBaseLayer = "";
    }
}

public sealed class EquipmentExtraConfigContainer : AuthoredAsset
{
    public List<EquipmentExtraConfig> extraConfigs = [];

    public EquipmentExtraConfig? GetEquipmentConfig(ItemConfig config) => extraConfigs.Find(extra => extra.targetItem == config);
}
