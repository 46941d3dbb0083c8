namespace OstrelExtra.Composition;

public abstract class ComposedSOView<T> : ComposableView<T> where T : ComposedSO;

/// <summary>For any content of a tree.</summary>
public sealed class ComposedSOView : ComposedSOView<ComposedSO>;
