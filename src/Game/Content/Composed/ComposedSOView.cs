/*
 * Narrows ComposableView to contents that derive from ComposedSO.
 */
namespace OstrelExtra.Composition;

public abstract class ComposedSOView<T> : ComposableView<T> where T : ComposedSO;
