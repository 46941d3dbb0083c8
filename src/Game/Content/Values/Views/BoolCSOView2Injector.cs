using Engine;
using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Gives a view its data for as long as both are on.</summary>
public sealed class BoolCSOView2Injector : SceneComponent
{
    public View<BoolCSO>? view;
    public BoolCSO? data;

    protected override void OnEnabled() => view?.Setup(data);

    protected override void OnDisabled() => view?.TearDown();
}
