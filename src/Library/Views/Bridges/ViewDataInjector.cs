using Engine;

namespace KZRA.Core.MVC;

/// <summary>Sets a view up with data that is known from the start.</summary>
public abstract class ViewDataInjector : AInjector
{
    public Mode mode;

    public enum Mode
    {
        /// <summary>For as long as the object exists.</summary>
        Wake = 0,

        /// <summary>While the component is enabled.</summary>
        Enable = 1,
    }

    protected override bool InjectsOnEnable => mode == Mode.Enable;

    protected abstract IView? View { get; }
    protected abstract object? ViewData { get; }

    public override void Inject()
    {
        if (View is { } view) view.SetupGeneric(ViewData);
        else Log.Error($"Null view {this}", this);
    }

    public override void Unject() => View?.TearDown();
}

/// <summary>Takes an object or an asset that the author names.</summary>
public sealed class ViewDataInjector_Fixed : ViewDataInjector
{
    public IView? view;
    public EngineObject? data;

    protected override IView? View => view.OrNull();
    protected override object? ViewData => data;
}
