using Engine;
using KZRA.Core.MVC;

namespace Brackwen.TransportFeature;

/// <summary>May change a vehicle's way before it sets off, while it is on itself.</summary>
public abstract class Transporter2VMMovementChangeHandler : SceneComponent, ITransporter2VMMovementChangeHandler
{
    public void Handle(Transporter2VMView_Mover mover)
    {
        if (IsOn) DoHandle(mover);
    }

    protected abstract void DoHandle(Transporter2VMView_Mover mover);
}

/// <summary>Who has nothing left to do is at home at once.</summary>
public sealed class Transporter2VMMovementChangeHandler_SnapToRest : Transporter2VMMovementChangeHandler
{
    protected override void DoHandle(Transporter2VMView_Mover mover)
    {
        if (mover.Data is not { CurrentState: Transporter2VM.State.MovingToRest } vm) return;
        vm.ForceRest(true);
        mover.SnapToCurrentNode(vm);
    }
}

/// <summary>Tells when a vehicle sets off and when it has arrived.</summary>
public sealed class Transporter2VMView_StateEvent : View<Transporter2VM>
{
    public DesignerEvent? BeginMoveEvent, EndMoveEvent;

    protected override void Follow(Transporter2VM data) => Listen(data.OnStateChanged, Tell);

    private void Tell(Transporter2VM vm)
    {
        if (vm.CurrentState is Transporter2VM.State.MovingToStorage or Transporter2VM.State.MovingToRest) BeginMoveEvent?.Invoke();
        else if (vm.CurrentState != Transporter2VM.State.CloseToResting) EndMoveEvent?.Invoke();
    }
}

/// <summary>Tells of each package that a vehicle has unloaded.</summary>
public sealed class Transporter2VMView_TransferEvent : View<Transporter2VM>
{
    public DesignerEvent? PushEvent;

    protected override void Follow(Transporter2VM data) => Listen(data.OnPackagePush, () => PushEvent?.Invoke());
}
