namespace OstrelExtra.Composition;

/// <summary>Shows any content of a tree.</summary>
public sealed class ComposedSOView : ComposedSOView<ComposedSO>;
