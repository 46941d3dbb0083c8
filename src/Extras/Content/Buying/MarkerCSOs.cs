namespace OstrelExtra.Composition;

public sealed class LimitedCSO : ConditionGroupCSO;

public sealed class LockedCSO : ConditionGroupCSO;
