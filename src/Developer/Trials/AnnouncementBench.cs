using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.InfoPanelFeature;

/// <summary>Explains something at a fixed place of the screen.</summary>
public sealed class AnnouncementBench : SceneComponent
{
    [Needed] public View what = null!;
    public SupplySelector<IView> shownBy = new();

    /// <summary>From 0 to 1.</summary>
    public Vector2 place;

    public void Announce() => InfoPanel2Statics.RequestInfoPanel(new SimpleInfoPanel2(what.GenericData!, shownBy), new InfoPanel2Position_FixedOnScreen(place));
}
