using Brackwen.PackageFeature;
using KZRA.Core;

namespace Brackwen.OrderFeature;

/// <summary>What authors write for the generators that look at the machines behind a product.</summary>
public static class OrderGeneratorConfig
{
    /// <summary>From some place on, orders ask for the goods of certain machine lines.</summary>
    public sealed class OrderRequirementMachineLineConfig
    {
        public int minOrderSlotIndex;
        public List<MachineSlotLineEntry> machineSlotLines = [];

        public int GetRandomMachineSlotLineIndex() =>
            ProbabilityUtils.GetWeightedRandom(machineSlotLines, static entry => (float)entry.weight)?.machineLineIndex ?? 0;
    }

    public sealed class MachineSlotLineEntry
    {
        public int machineLineIndex;
        public double weight;
    }

    /// <summary>What the workshop may get from orders.</summary>
    public sealed class OrderResourceEntry
    {
        public ResourceType resourceType;
        public double weight;
    }

    /// <summary>What the very first customers want.</summary>
    public sealed class FirstOrderConfig
    {
        public PackageType packageType = PackageType.Canted;
        public int amount = 1;
    }

    public sealed class SpecialConfig : SpecialOrderPacing;

    /// <summary>What acts on a reward: the order's size, and where its goods are made.</summary>
    public sealed class RewardBalanceConfig
    {
        /// <summary>An order counts as one size larger only if it asks for this many times what a stage makes in a minute.</summary>
        public double stageMargin = 1.15f;

        public List<float> orderQuantityModifiers = [], lineModifiers = [], rowModifiers = [];
        public List<RewardTypeToMultiplierConfig> rewardTypeToMultiplierConfigs = [];
        public List<DifficultyAndLineIndexToMultiplierConfig> difficultyAndLineIndexToMultiplierConfigs = [];
    }

    public sealed class RewardTypeToMultiplierConfig
    {
        public RewardType rewardType;
        public float multiplier = 1;
    }

    public sealed class DifficultyAndLineIndexToMultiplierConfig
    {
        public OrderDifficulty difficulty = OrderDifficulty.Easy;
        public int lineIndex;
        public float multiplier = 1;
    }

    /// <summary>How many minutes of a line's work orders take.</summary>
    public sealed class RequireBalanceConfig
    {
        public List<DifficultyAndLineIndexToMultiplierConfig> difficultyAndLineIndexToMultiplierConfigs = [];
        public List<OrderRequirementMachineLineConfig> requirementMachineLineConfigs = [];
    }

    /// <summary>Null if nothing is written for it.</summary>
    public static float? Find(this List<DifficultyAndLineIndexToMultiplierConfig> configs, OrderDifficulty difficulty, int lineIndex) =>
        configs.Find(config => config.difficulty == difficulty && config.lineIndex == lineIndex)?.multiplier;
}
