/*
 * Hands Data to the view's Setup even when it is null; a subclass can override Data to take it
 * from elsewhere than the field.
 */
using Engine;
using KZRA.Core.MVC;

/// <inheritdoc/>
public abstract class SimpleInjectorView<TData, TView> : SimpleInjectorBase where TView : View<TData>
{
    public TData? data;

    [Needed] public TView? view;

    protected virtual TData? Data => data;

    /// <summary>The view tears itself down before.</summary>
    protected override void Inject() => view!.Setup(Data);

    protected override void Unject() => view!.TearDown();
}
