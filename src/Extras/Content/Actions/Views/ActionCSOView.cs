namespace OstrelExtra.Composition;

/// <summary>For any action.</summary>
public sealed class ActionCSOView : ActionCSOView<ActionCSO>;
