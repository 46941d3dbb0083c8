using Engine;
using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows a content that the author names.</summary>
public sealed class ComposableViewInjector : AInjector
{
    public Mode mode;
    [Needed] public IComposableView view = null!;
    [Needed] public ComposedSO composition = null!;

    public enum Mode
    {
        /// <summary>For as long as the object exists.</summary>
        AwakeAndDestroy = 0,

        /// <summary>While the component is enabled.</summary>
        EnableAndDisable = 1,
    }

    protected override bool InjectsOnEnable => mode == Mode.EnableAndDisable;

    public override void Inject()
    {
        if (composition != null) view.OrNull()?.SetupComposable(composition);
    }

    public override void Unject() => view.OrNull()?.TearDownComposable();
}
