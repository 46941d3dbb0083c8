using SupervisorV2.Popups;

namespace KZRA.Supports.Redirecting;

public sealed record RedirectTarget_Supervisor(Supervisor Supervisor, RedirectTarget_Supervisor.Location LocationContext) : IRedirectTarget
{
    public enum Location
    {
        /// <summary>Among all others, if they are listed.</summary>
        SharedPopup = 0,

        SinglePopup = 1,
    }
}

public sealed class RedirectBuilder_Supervisor : RedirectBuilder<RedirectTarget_Supervisor>
{
    public static RedirectStep_OpenPopup GetRedirectStep_SupervisorOpenPopup(RedirectTarget_Supervisor target) =>
        new(target.Supervisor.DisplayModule.SupervisorPopupsConfig.SupervisorPopupPrefab!,
            new SupervisorPopupData_v2(target.Supervisor, showNavigations: false, preview: false));

    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_Supervisor target)
    {
        if (MultiSupervisorsPopup.TabOf(target.Supervisor) is { } tab
            && (target.LocationContext == RedirectTarget_Supervisor.Location.SharedPopup || !HasPopup(target.Supervisor)))
            return [new RedirectStep_OpenPopup(typeof(MultiSupervisorsPopup)), new RedirectStep_SwitchTab(tab),
                new RedirectStep_ScrollAndNotice(target.Supervisor)];
        return HasPopup(target.Supervisor) ? [GetRedirectStep_SupervisorOpenPopup(target)] : [];
    }

    private static bool HasPopup(Supervisor supervisor) => supervisor.DisplayModule.SupervisorPopupsConfig.SupervisorPopupPrefab != null;
}
