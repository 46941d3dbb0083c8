namespace OstrelExtra.Composition;

// Only their names differ: those who have one as a child know by it what it decides.

public sealed class HiddenCSO : ConditionGroupCSO;

public sealed class SoldOutCSO : ConditionGroupCSO;

public sealed class RewardableCSO : ConditionGroupCSO;
