using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using OstrelExtra.ActionSequence;
using OstrelExtra.Pathing;

namespace Brackwen.RVOfferFeature;

/// <inheritdoc/>
public sealed class VipInvestorSimulator_Step : VisitStep<VipInvestorSimulator_Step.StepType>
{
    /// <summary>In the order in which he comes.</summary>
    public enum StepType { Drive = 11, Walk = 21, Wait = 31 }
}

/// <summary>The investor drives up, walks in and waits. Wherever he is when he has his answer, he goes back from there.</summary>
public sealed class InvestorVisit : SceneComponent
{
    private const int HappyLayer = 1, UnhappyLayer = 2;
    private const float CoinsHeight = 6;

    [Needed] public SimplePathMover investor = null!;
    [Needed] public WorkerAvatar investorAvatarWrapper = null!;
    [Needed] public VipInvestorSimulator_Transport transport = null!;

    /// <summary>Where he belongs when he is not in his car.</summary>
    [Needed] public Transform walkTransformRoot = null!;

    [Needed] public VipInvestorSimulator_Emoji emoji = null!;

    public IReadOnlyList<VipInvestorSimulator_Step> Steps => field ??= Object.GetAllInChildren<VipInvestorSimulator_Step>(includeInactive: true);

    /// <summary>Null while he waits or is away.</summary>
    public VipInvestorSimulator_Step.StepType? CurrentStepType { get; private set; }

    public bool IsGoingIn { get; private set; }

    /// <summary>He waits for an answer.</summary>
    public bool IsFullyIn { get; private set; }

    public bool HasEmotion { get; private set; }

    public bool IsPositiveEmotion { get; private set; }

    public bool IsShowing => transport.IsShown;

    public IEnumerable<VipInvestorSimulator_Step> MatchingSteps => Steps.Where(step => step.goIn == IsGoingIn && step.type == CurrentStepType);

    /// <summary>Takes the visitor and the car away at once.</summary>
    public void ResetAll()
    {
        StopSteps();
        (CurrentStepType, IsFullyIn) = (null, false);
        ToggleCar(false);
        ToggleRiding(true);
        SetEmotion(false, false);
    }

    public void GoIn()
    {
        SetEmotion(false, false);
        Go(isGoingIn: true, VipInvestorSimulator_Step.StepType.Drive);
    }

    /// <summary>Somebody takes his money: coins come out of his case.</summary>
    public void LeaveHappy()
    {
        FXController.Current?.SpawnCashFX(investor.Transform.Position + Vector3.Up * CoinsHeight, 0, null);
        GoOut(isHappy: true);
    }

    public void LeaveUnhappy() => GoOut(isHappy: false);

    /// <summary>Sits down in his car, or leaves it.</summary>
    public void ToggleRiding(bool isRiding)
    {
        investor.SetSelfRotate(!isRiding);
        Transform place = isRiding ? transport.investorSeat : walkTransformRoot;
        if (investor.Transform.Parent == place) return;
        investor.Transform.SetParent(place);
        (investor.Transform.LocalPosition, investor.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    public void ToggleCar(bool isShown)
    {
        transport.Toggle(isShown);
        emoji.Refresh(this);
    }

    protected override void OnUpdate()
    {
        if (CurrentStepType != null && !MatchingSteps.Any(static step => step.IsRunning)) NextStep();
    }

    /// <summary>Sends the visitor away. If there is none, only the mood changes.</summary>
    private void GoOut(bool isHappy)
    {
        SetEmotion(true, isHappy);
        Go(isGoingIn: false, IsFullyIn ? VipInvestorSimulator_Step.StepType.Wait : null);
    }

    private void SetEmotion(bool hasEmotion, bool isPositive)
    {
        (HasEmotion, IsPositiveEmotion) = (hasEmotion, isPositive);
        investorAvatarWrapper.Animator?.SetLayerWeight(HappyLayer, hasEmotion && isPositive ? 1 : 0);
        investorAvatarWrapper.Animator?.SetLayerWeight(UnhappyLayer, hasEmotion && !isPositive ? 1 : 0);
        emoji.Refresh(this);
    }

    private void Go(bool isGoingIn, VipInvestorSimulator_Step.StepType? firstStep)
    {
        StopSteps();
        CurrentStepType ??= firstStep;
        IsGoingIn = isGoingIn;
        RunMatchingSteps();
    }

    private void NextStep()
    {
        bool goesOn = MathUtils.ShiftEnum(CurrentStepType!.Value, IsGoingIn ? 1 : -1, false, out VipInvestorSimulator_Step.StepType next);
        CurrentStepType = goesOn ? next : null;
        IsFullyIn = !goesOn && IsGoingIn;
        RunMatchingSteps();
    }

    private void RunMatchingSteps()
    {
        foreach (VipInvestorSimulator_Step step in MatchingSteps) step.BeginOrContinue();
    }

    private void StopSteps()
    {
        foreach (VipInvestorSimulator_Step step in Steps) step.Stop();
    }
}

/// <summary>Has the investor come and go with an offer.</summary>
public sealed class RVOffer_VipInvestorView_SimulatorOperator : View<RVOffer_VipInvestor>
{
    [Needed] public InvestorVisit visit = null!;

    protected override void Follow(RVOffer_VipInvestor data)
    {
        visit.ResetAll();
        if (data.IsActive.Value) visit.GoIn();
        Listen(data.RewardAvailableExecutable.OnExecuted, visit.GoIn);
        Listen(data.GiveRewardExecutable.OnExecuted, visit.LeaveHappy);
        Listen(data.RejectRewardExecutable.OnExecuted, visit.LeaveUnhappy);
    }
}

/// <summary>The visitor's car.</summary>
public sealed class VipInvestorSimulator_Transport : SceneComponent
{
    [Needed] public SceneObject transport = null!;
    [Needed] public Transform investorSeat = null!;

    public bool IsShown => transport.Active;

    public void Toggle(bool isShown) => transport.Active = isShown;
}

/// <summary>Shows what he thinks of the answer, as long as he is in sight.</summary>
public sealed class VipInvestorSimulator_Emoji : SceneComponent
{
    [Needed] public SceneObject root = null!, good = null!, bad = null!;

    public void Refresh(InvestorVisit visit)
    {
        root.Active = visit.IsShowing && visit.HasEmotion;
        good.Active = visit.IsPositiveEmotion;
        bad.Active = !visit.IsPositiveEmotion;
    }
}

/// <summary>Opens doors before the investor while he walks.</summary>
public sealed class VipInvestorSimulator_DoorOpener : SceneComponent
{
    [Needed] public InvestorVisit visit = null!;
    [Needed] public Transform doorLocator = null!;

    /// <summary>The distance at which the gates begin to open.</summary>
    public float openDistance = 5;

    public List<DoorEntry> entries = [];

    /// <param name="factor">1 is fully open.</param>
    public void SetOpen(float factor)
    {
        foreach (DoorEntry entry in entries) entry.SetOpen(factor);
    }

    protected override void OnEnabled() => SetOpen(0);

    protected override void OnUpdate()
    {
        if (visit.CurrentStepType != VipInvestorSimulator_Step.StepType.Walk) return;
        Vector3 way = doorLocator.PointFromWorld(visit.investor.Transform.Position).Flat();
        SetOpen(Math.Clamp(1 - way.LengthSquared / (openDistance * openDistance), 0, 1));
    }

    public sealed class DoorEntry
    {
        [Needed] public Transform door = null!;
        public Vector3 closePosition, openPosition;

        public void SetOpen(float factor) => door.LocalPosition = Vector3.Lerp(closePosition, openPosition, factor);
    }
}
