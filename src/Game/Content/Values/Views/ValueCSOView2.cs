namespace OstrelExtra.Composition;

/// <inheritdoc/>
public abstract class ValueCSOView2<T> : ValueCSOView<T> where T : ValueCSO;

/// <summary>For any value.</summary>
public sealed class ValueCSOView2 : ValueCSOView2<ValueCSO>;
