using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace KZRA.Supports.Redirecting;

/// <summary>A place that a feature wants the player to see.</summary>
public interface IRedirectTarget;

/// <summary>Knows the way to targets of a kind.</summary>
public interface IRedirectBuilder
{
    bool ShouldBuildFor(IRedirectTarget? target);

    IEnumerable<IRedirectStep> BuildSteps(IRedirectTarget target);
}

/// <summary>A part of the way, such as one popup that opens.</summary>
public interface IRedirectStep
{
    CallbackList<IRedirectStep> OnCompleted { get; set; }

    bool IsCompleted { get; }

    /// <summary>The step has run out of time.</summary>
    bool IsFailed { get; }

    void Complete();

    /// <summary>Makes the step fail if it is not completed within some seconds.</summary>
    void CompleteCheck(float delay);
}

/// <summary>Takes the player along steps of a kind for as long as the part of the screen is there that the step needs.</summary>
public interface IRedirectHandler
{
    CallbackList<IRedirectHandler> OnHandlingExited { get; set; }

    /// <summary>Null while it waits for work.</summary>
    IRedirectStep? HandlingStep { get; }

    bool ShouldHandle(IRedirectStep req);

    void StartHandling(IRedirectStep req);
}

/// <summary>
/// Leads the player to where a feature wants them. Requests wait in line, and of all their steps one is done at a time: by the first
/// handler that can, if need be by one that the step before has brought to the screen.
/// </summary>
public sealed class RedirectRegistry : IUpdatee, IDisposable
{
    /// <summary>The seconds that a request waits for a handler, and a step for its end.</summary>
    public const float Timeout_Threshold = 3;

    private readonly List<IRedirectBuilder> _builders = [];
    private readonly List<IRedirectHandler> _handlers = [];

    /// <summary>Handlers that left while they were at work.</summary>
    private readonly List<IRedirectHandler> _leaving = [];

    private readonly List<RedirectRequest> _requests = [];
    private double _handlingTimer;

    /// <summary>The player is on the way somewhere.</summary>
    public bool IsHandling => _requests.Count > 0;

    public void RegisterBuilder(IRedirectBuilder builder) => _builders.Add(builder);

    public void UnregisterBuilder(IRedirectBuilder builder) => _builders.Remove(builder);

    public void RegisterHandler(IRedirectHandler handler)
    {
        if (_leaving.Remove(handler) || _handlers.Contains(handler)) return;
        _handlers.Add(handler);
        handler.OnHandlingExited += OnHandlingExited;
        TryHandleNext();
    }

    public void UnregisterHandler(IRedirectHandler handler)
    {
        if (!_handlers.Contains(handler)) return;
        if (handler.HandlingStep == null) Forget(handler);
        else if (!_leaving.Contains(handler)) _leaving.Add(handler);
    }

    public void Request(IRedirectTarget? target)
    {
        if (_builders.Find(builder => builder.ShouldBuildFor(target)) is not { } builder)
        {
            Logger.Error<RedirectRegistry>("Builder null");
            return;
        }
        RedirectRequest request = new(target!, [.. builder.BuildSteps(target!)]);
        if (!IsHandling)
        {
            ResetHandlingTimer();
            Updater.Register(this);
        }
        _requests.Add(request);
        TryHandleNext();
    }

    public void ResetHandlingTimer() => _handlingTimer = 0;

    /// <summary>Drops what leads nowhere, and goes on with the next.</summary>
    public void DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        int count = _requests.Count;
        foreach (RedirectRequest failed in _requests.Where(static request => request.AnyFailedStep()).ToArray())
        {
            Logger.Error<RedirectRegistry>("Handler not found, remove request {0}", failed);
            _requests.Remove(failed);
        }
        _handlingTimer += dt;
        if (_handlingTimer >= Timeout_Threshold && IsHandling) _requests.RemoveAt(0);
        if (_requests.Count < count)
        {
            ResetHandlingTimer();
            TryHandleNext();
        }
        if (!IsHandling) Updater.Unregister(this);
    }

    public void Dispose()
    {
        Updater.Unregister(this);
        _requests.Clear();
    }

    private void TryHandleNext()
    {
        if (!IsHandling || _handlers.Count == 0 || _handlers.Exists(IsBusy)) return;
        _requests.RemoveAll(static request => request.GetFirstIncompleteStep() == null || request.AnyFailedStep());
        if (!IsHandling) return;
        IRedirectStep step = _requests[0].GetFirstIncompleteStep()!;
        if (_handlers.Find(handler => !_leaving.Contains(handler) && handler.ShouldHandle(step)) is not { } handler)
        {
            Logger.Log<RedirectRegistry>("Handler not found, Waiting");
            return;
        }
        ResetHandlingTimer();
        handler.StartHandling(step);
    }

    /// <summary>Whether the handler works for a present request. A step that has been dropped may never end.</summary>
    private bool IsBusy(IRedirectHandler handler) =>
        handler.HandlingStep is { } step && _requests.Exists(request => request.Steps.Contains(step));

    private void OnHandlingExited(IRedirectHandler handler)
    {
        if (handler.HandlingStep != null) return;
        if (_leaving.Remove(handler)) Forget(handler);
        TryHandleNext();
    }

    private void Forget(IRedirectHandler handler)
    {
        _handlers.Remove(handler);
        handler.OnHandlingExited -= OnHandlingExited;
    }

    public sealed class RedirectRequest(IRedirectTarget target, IReadOnlyList<IRedirectStep> steps)
    {
        public IRedirectTarget Target => target;

        public IReadOnlyList<IRedirectStep> Steps => steps;

        public IRedirectStep? GetFirstIncompleteStep() => steps.FirstOrDefault(static step => !step.IsCompleted);

        public bool AnyFailedStep() => steps.Any(static step => step is { IsFailed: true, IsCompleted: false });

        public override string ToString() => target.ToString() ?? "";
    }
}

public abstract class RedirectStep : IRedirectStep
{
    public CallbackList<IRedirectStep> OnCompleted { get; set; } = new();

    public bool IsCompleted { get; private set; }

    public bool IsFailed { get; private set; }

    public void Complete()
    {
        IsCompleted = true;
        OnCompleted.Invoke(this);
    }

    /// <summary>It won't be completed any more.</summary>
    public void Fail() => IsFailed = true;

    public void CompleteCheck(float delay) => Executor.Instance.Delay(delay, Fail);
}

public abstract class RedirectHandler : IRedirectHandler, IDisposable
{
    public CallbackList<IRedirectHandler> OnHandlingExited { get; set; } = new();

    public IRedirectStep? HandlingStep { get; private set; }

    /// <summary>What begins here ends when the handler is disposed.</summary>
    protected Listening Listening { get; } = new();

    public bool ShouldHandle(IRedirectStep req) => !req.IsCompleted && DoGetShouldHandle(req);

    public void StartHandling(IRedirectStep req)
    {
        HandlingStep = req;
        DoStartHandling(req);
    }

    /// <summary>Gives up what it is at: nobody else could begin before.</summary>
    public void Dispose()
    {
        Listening.End();
        RejectHandling();
    }

    protected abstract bool DoGetShouldHandle(IRedirectStep step);

    protected abstract void DoStartHandling(IRedirectStep step);

    protected void CompleteHandling()
    {
        HandlingStep?.Complete();
        ExitHandling();
    }

    /// <summary>Leaves the step to others.</summary>
    protected void RejectHandling() => ExitHandling();

    private void ExitHandling()
    {
        if (HandlingStep == null) return;
        HandlingStep = null;
        OnHandlingExited.Invoke(this);
    }
}

/// <summary>Takes steps of one class.</summary>
public abstract class RedirectHandler<T> : RedirectHandler where T : class, IRedirectStep
{
    public T? HandlingStepT => HandlingStep as T;

    protected virtual bool DoGetShouldHandle_T(T step) => true;

    protected abstract void DoStartHandling_T(T stepT);

    protected sealed override bool DoGetShouldHandle(IRedirectStep step) => step is T fitting && DoGetShouldHandle_T(fitting);

    protected sealed override void DoStartHandling(IRedirectStep step)
    {
        if (step is T fitting) DoStartHandling_T(fitting);
        else RejectHandling();
    }
}
