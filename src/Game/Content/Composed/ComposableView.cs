/*
 * Base for views of one content type. It reports T at run time, so callers holding only an
 * IComposableView can ask what fits.
 */
using Engine;
using Varrow;

namespace OstrelExtra.Composition;

[DeclaredOnly]
public abstract class ComposableView<T> : LifeCycleView<T>, IComposableView where T : class, IComposable
{
    /// <summary>Set up and not torn down again.</summary>
    public bool HasComposableData => false;

    public Type GetComposableDataType() => typeof(T);

    public void SetupComposable(IComposable? c) { }

    public void TearDownComposable() { }
}
