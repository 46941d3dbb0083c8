using Engine;
using KZRA.Supports.Redirecting;

/// <summary>Leads the player to something on the screen, as features do.</summary>
public sealed class GuideBench : SceneComponent
{
    public void LeadTo(EngineObject what) =>
        RedirectRegistry.Lead(new RedirectTarget_OpenPopupAndSwitchTabAndScroll(null, null, what));
}
