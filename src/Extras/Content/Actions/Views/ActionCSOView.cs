namespace OstrelExtra.Composition;

/// <summary>Shows any action, and lets buttons trigger it.</summary>
public sealed class ActionCSOView : ActionCSOView<ActionCSO>;
