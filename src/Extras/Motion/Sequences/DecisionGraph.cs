using Engine;
using KZRA.Core.CallbackLists;

namespace OstrelExtra.ActionSequence;

/// <summary>Is in one of its states at a time, and does what belongs to it until something moves it to another.</summary>
public sealed class BasicsDecisionGraphMono : SceneComponent
{
    public bool runOnAwake = true;

    /// <summary>The graph begins with the state that says so, else with the first.</summary>
    public List<DecisionState> decisionStates = [];

    /// <summary>Gets the id of every state that begins.</summary>
    public DesignerEvent<string> onState = new();

    /// <summary>Gets the state before; the new one is current by then.</summary>
    public CallbackList<DecisionState?> OnStateChanged { get; set; } = new();

    public DecisionState? CurrentState { get; private set; }

    public DecisionState? GetState(string id) => decisionStates.Find(state => state.stateId == id);

    /// <summary>Does nothing if it is in that state already.</summary>
    public void SetToState(string id)
    {
        if (GetState(id) is { } state) SetToState(state);
        else Log.Error($"{Object} has no state \"{id}\".", this);
    }

    /// <param name="state">None for rest.</param>
    public void SetToState(DecisionState? state)
    {
        if (state == CurrentState) return;
        DecisionState? previous = CurrentState;
        CurrentState = state;
        previous?.action?.Stop();
        OnStateChanged.Invoke(previous);
        if (state == null || state != CurrentState) return;
        onState.Invoke(state.stateId);
        if (state == CurrentState) state.action?.Begin();
    }

    public void ResetToDefault() => SetToState(decisionStates.Find(static state => state.isDefault) ?? decisionStates.FirstOrDefault());

    protected override void OnStarted()
    {
        if (runOnAwake) ResetToDefault();
    }

    protected override void OnUpdate()
    {
        if (CurrentState is { repeat: true, action: { IsRunning: false } action }) action.Begin();
    }

    public sealed class DecisionState
    {
        public string stateId = "";
        public bool isDefault;
        public ActionSequencee? action;

        /// <summary>Begins the action again in the frame after its end.</summary>
        public bool repeat = true;
    }
}

/// <summary>Ends the state that it belongs to: moves the graph above it to another one.</summary>
public sealed class YaasTriggerTransitionActionMono : ActionSequencee
{
    /// <summary>The state to go to.</summary>
    public string transitionId = "";

    /// <summary>For events: moves the graph from whatever state it is in.</summary>
    public void Trigger() => GetInParents<BasicsDecisionGraphMono>(includeInactive: true)?.SetToState(transitionId);

    protected override void PostBegin()
    {
        Trigger();
        Finish();
    }
}

/// <summary>Tells on request if a graph is in a state, or if it is not.</summary>
public sealed class YasmCurrentStateCheckerMono : SceneComponent
{
    public BasicsDecisionGraphMono? decisionGraphMono;
    public string state = "";
    public bool inversed;
    public DesignerEvent onResult = new();

    public void Check()
    {
        if (decisionGraphMono?.CurrentState?.stateId == state != inversed) onResult.Invoke();
    }
}
