namespace OstrelExtra.Composition;

/// <summary>For any content of a tree.</summary>
public sealed class ComposedSOView : ComposedSOView<ComposedSO>;
