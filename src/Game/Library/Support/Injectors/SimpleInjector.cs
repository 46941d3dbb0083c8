/*
 * Clears the view before each injection, then sets it up only if Data is not null, so null leaves
 * it torn down.
 */
using Engine;
using Varrow;

/// <inheritdoc/>
public abstract class SimpleInjector<TData, TView> : SimpleInjectorBase where TView : LifeCycleView<TData>
{
    public TData? data;

    [Needed] public TView? view;

    protected virtual TData? Data => data;

    protected override void Inject()
    {
        view!.TearDown();
        if (Data is { } given) view.Setup(given);
    }

    protected override void Unject() => view!.TearDown();
}
