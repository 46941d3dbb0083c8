using OstrelExtra.Composition;

/// <summary>A saved number, for conditions to watch.</summary>
public sealed class SingleValueTriggerCSO : VariableDoubleCSO;
