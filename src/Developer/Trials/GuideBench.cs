using Brackwen.SupplySupport;
using Engine;
using KZRA.Supports.AssetSupply;
using KZRA.Supports.Redirecting;

/// <summary>Leads the player to something on the screen, as features do.</summary>
public sealed class GuideBench : SceneComponent
{
    [Needed] public SupplySpriteAsset tip = null!;
    [Needed] public SupplySelectorView_ImageSprite picture = null!;

    protected override void OnStarted() => picture.Setup(tip.GetSpriteSuplpy());

    public void LeadTo(EngineObject what) =>
        RedirectRegistry.Lead(new RedirectTarget_OpenPopupAndSwitchTabAndScroll(null, null, what));
}
