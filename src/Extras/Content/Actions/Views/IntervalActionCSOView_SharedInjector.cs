using KZRA.Core;

namespace OstrelExtra.Composition;

/// <summary>Hands one interval action on to all views of such below it.</summary>
public sealed class IntervalActionCSOView_SharedInjector : ComposedSOView<IntervalActionCSO>
{
    private IntervalActionCSOView[]? _views;

    private IntervalActionCSOView[] Views => this.AutoGetAndCache(ref _views);

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        foreach (IntervalActionCSOView view in Views) view.Setup(Composable!);
    }

    protected override void DoOnTearDown()
    {
        base.DoOnTearDown();
        foreach (IntervalActionCSOView view in Views) view.TearDown();
    }
}
