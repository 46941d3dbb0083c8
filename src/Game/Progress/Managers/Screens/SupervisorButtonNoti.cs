using GameFrameworkV1;
using KZRA.Core;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>The button that leads to the managers: says whether something can be done for any of them.</summary>
public sealed class SupervisorButtonNoti : LifeCycleView<World>
{
    public List<SupervisorType> supervisorTypes = [];
    public SupervisorScope supervisorScope;

    /// <summary>The player can do nothing about managers until it holds.</summary>
    public BoolCSO? opens;

    private CombinedBool? _hasNoti;

    public bool ShouldShowNoti => _hasNoti?.Value == true && opens?.Value != false;

    /// <summary>On the first for whom something can be done.</summary>
    public void OpenManagers() => PopupController.Open<MultiSupervisorsPopup>(
        Data?.SupervisorManager.GetSupervisors(supervisorTypes).FirstOrDefault(static supervisor => supervisor.NotificationModule.HasNoti.Value));

    protected override void DoOnSetup()
    {
        Listen(opens, TriggerChangedAll);
        if (Data is not { } world) return;
        IEnumerable<IBool?> flags = world.SupervisorManager.GetSupervisors(supervisorTypes)
            .Where(supervisor => supervisor.InstantGetSupervisorScope() == supervisorScope)
            .Select(static supervisor => supervisor.NotificationModule.HasNoti);
        _hasNoti = new(world.Context, LogicOperator.OR, flags.OfType<IBool>());
        _hasNoti.OnValueChanged += TriggerChangedAll;
    }

    protected override void DoOnTearDown()
    {
        _hasNoti?.Dispose();
        _hasNoti = null;
    }
}
