using KZRA.Core.MVC;

namespace SupervisorV2.Views;

/// <summary>Shows a manager. Views of the modules take theirs from it.</summary>
public class SupervisorView_v2 : View<Supervisor>
{
    public SupervisorGrowthModule? GrowthModule => Data?.GrowthModule;

    public SupervisorBehaviorModule? BehaviorModule => Data?.BehaviorModule;

    public SupervisorDisplayModule? DisplayModule => Data?.DisplayModule;

    public SupervisorNotificationModule? NotificationModule => Data?.NotificationModule;

    public SupervisorMetaModule? MetaModule => Data?.MetaModule;

    public SupervisorRejectionModule? RejectionModule => Data?.RejectionModule;
}
