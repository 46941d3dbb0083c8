using Engine;

namespace OstrelExtra.Composition;

[DeclaredOnly]
public abstract class ComposedSOView<T> : ComposableView<T> where T : ComposedSO;
