namespace Brackwen.ForestFeature;

/// <summary>What a group of tree places is busy with. Saves hold the numbers.</summary>
[SerializationMigrated(0, "TreeSlotGroupStage")]
public enum Forest2TreeSlotGroupStage { Wait = 1, Chop = 2, Plant = 4 }
