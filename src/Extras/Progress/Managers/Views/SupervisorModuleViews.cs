using GameFrameworkV1;
using KZRA.Core.MVC;

namespace SupervisorV2.Views;

public sealed class SupervisorEffectModuleView : View<SupervisorBehaviorModule>
{
    public IReadOnlyList<ISupervisorBehavior>? Effects => Data?.Behaviors;
}

public sealed class SupervisorNotificationModuleView : View<SupervisorNotificationModule>
{
    public IBool? HasNoti => Data?.HasNoti;
}

public sealed class SupervisorRejectionModuleView : View<SupervisorRejectionModule>
{
    public IBool? IsRejected => Data?.IsRejected;
}
