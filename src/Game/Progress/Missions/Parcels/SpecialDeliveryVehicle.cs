using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using OstrelExtra;
using OstrelExtra.ActionSequence;
using Varrow;

namespace SpecialDelivery;

/// <inheritdoc/>
public sealed class SpecialDeliveryVehicle_Step : VisitStep<SpecialDeliveryVehicle_Step.StepType>
{
    public enum StepType { DriveIn = 1, Wait = 2, DriveOut = 3 }
}

/// <summary>Brings the day's parcels, waits beside the street while there is something for the player, and leaves.</summary>
public sealed class SpecialDeliveryVehicle_Runner : View<SpecialDeliveryManager>
{
    private const float BlockSeconds = 0.5f;

    [Needed] public SpecialDeliveryVehicle_Transport transport = null!;

    private IReadOnlyList<SpecialDeliveryVehicle_Step>? _steps;

    /// <summary>Begins at the end of the frame.</summary>
    public SpecialDeliveryVehicle_Step.StepType? QueuedStepType { get; private set; }

    public SpecialDeliveryVehicle_Step.StepType? CurrentStepType { get; private set; }

    // For sequences to set; none does yet.
    public bool IsGoingIn { get; set; }
    public bool IsFullyIn { get; set; }
    public bool HasEmotion { get; set; }
    public bool IsPositiveEmotion { get; set; }

    public bool IsShowing => transport.Object.Active;

    private bool HasReason => Data is { availableCondition.Value: true, IsReadyParking: true };

    private IReadOnlyList<SpecialDeliveryVehicle_Step> Steps => _steps ??= Object.GetAllInChildren<SpecialDeliveryVehicle_Step>(includeInactive: true);

    public void QueueStep(SpecialDeliveryVehicle_Step.StepType type) => QueuedStepType = type;

    public void GoIn() => Begin(SpecialDeliveryVehicle_Step.StepType.DriveIn);

    public void Wait() => Begin(SpecialDeliveryVehicle_Step.StepType.Wait);

    public void GoOut() => Begin(SpecialDeliveryVehicle_Step.StepType.DriveOut);

    public void ToggleCar(bool isShown) => transport.Toggle(isShown);

    public void OnClickerPressed()
    {
        BlockUIStatics.RegisterTemporaryInvisibleBlocker(this, BlockSeconds);
        PopupController.Open<SpecialDeliveryPopup>(Data);
    }

    public void ResetAll()
    {
        transport.TrySetupAvatar();
        ToggleCar(false);
        StopSteps();
        CurrentStepType = null;
    }

    public void StopSteps()
    {
        foreach (SpecialDeliveryVehicle_Step step in Steps) step.Stop();
    }

    public void RunMatchingSteps()
    {
        foreach (SpecialDeliveryVehicle_Step step in Steps)
            if (step.type == CurrentStepType && step.goIn == IsGoingIn) step.BeginOrContinue();
    }

    public void CheckWaitOrGoOut() => QueueStep(HasReason ? SpecialDeliveryVehicle_Step.StepType.Wait : SpecialDeliveryVehicle_Step.StepType.DriveOut);

    protected override void OnLateUpdate()
    {
        if (QueuedStepType is not { } queued) return;
        QueuedStepType = null;
        Begin(queued);
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data == null)
        {
            Object.Destroy();
            return;
        }
        ResetAll();
        if (HasReason) QueueStep(SpecialDeliveryVehicle_Step.StepType.Wait);
    }

    protected override void Follow(SpecialDeliveryManager data)
    {
        Listen(data.Changed, CheckWaitOrGoOut);
        Listen(data.MidnightResetAction.OnActionTriggered, OnNewDay);
    }

    private void Begin(SpecialDeliveryVehicle_Step.StepType phase)
    {
        // It stands or drives already.
        if (phase == CurrentStepType) return;
        StopSteps();
        CurrentStepType = phase;
        RunMatchingSteps();
    }

    private void OnNewDay()
    {
        if (CurrentStepType != SpecialDeliveryVehicle_Step.StepType.Wait && HasReason) QueueStep(SpecialDeliveryVehicle_Step.StepType.DriveIn);
    }
}

/// <summary>The vehicle itself. What it looks like is delivered later.</summary>
public sealed class SpecialDeliveryVehicle_Transport : SceneComponent
{
    public SupplySelector<SceneObject>? avatarPrefabSelector;
    [Needed] public Transform avatarContainer = null!;
    public SpecialVehicleTurning? vehicleTurning;
    public Transform? vehicleTurningTurnRoot;

    private SimpleSupplyHandler<SceneObject>? _supply;
    private SpecialDeliveryVehicle_TransportAvatar? _avatar;
    private SceneObject? _avatarPrefab;

    public void Toggle(bool isOn) => Object.Active = isOn;

    public void TrySetupAvatar()
    {
        if (_avatar.Exists() || !_avatarPrefab.Exists()) return;
        foreach (var placeholder in avatarContainer.Object.GetAllInChildren<SpecialDeliveryVehicle_TransportAvatar>(includeInactive: true))
            placeholder.Object.DestroyNow();
        SceneObject made = _avatarPrefab.Clone(avatarContainer.Object);
        (made.Transform.LocalPosition, made.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        _avatar = made.Get<SpecialDeliveryVehicle_TransportAvatar>();
    }

    public void BeginMove() => _avatar.OrNull()?.BeginMove();

    public void EndMove() => _avatar.OrNull()?.EndMove();

    /// <summary>To be called before the van appears elsewhere. Otherwise its back wheels would trail all the way.</summary>
    public void ResetBackwheel()
    {
        if (!vehicleTurning.Exists() || !vehicleTurningTurnRoot.Exists()) return;
        vehicleTurning.Enabled = false;
        (vehicleTurningTurnRoot.LocalPosition, vehicleTurningTurnRoot.LocalRotation, vehicleTurningTurnRoot.LocalScale) =
            (Vector3.Zero, Quaternion.Identity, Vector3.One);
        vehicleTurning.Enabled = true;
    }

    protected override void OnEnabled()
    {
        if (avatarPrefabSelector is { HasSelection: true } selector) _supply = SimpleSupplyHandler<SceneObject>.SupplyNow(selector, OnSupply);
    }

    protected override void OnDisabled()
    {
        _supply?.Dispose();
        _supply = null;
    }

    private void OnSupply(SceneObject? template)
    {
        _avatarPrefab = template;
        TrySetupAvatar();
    }
}

/// <summary>What a vehicle looks like.</summary>
public sealed class SpecialDeliveryVehicle_TransportAvatar : SceneComponent
{
    public bool needBackWheel;
    public DesignerEvent? onBeginMove, onEndMove;

    public void BeginMove() => onBeginMove?.Invoke();

    public void EndMove() => onEndMove?.Invoke();
}
