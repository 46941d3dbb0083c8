using System.Runtime.ExceptionServices;
using Engine;
using GameFrameworkV1;
using Phase = Brackwen.IGameDomainRuntimeContentPhase;

namespace Brackwen;

/// <summary>
/// Brings the contents that features make while the game runs through the same steps as all others. A newcomer catches up
/// on those it has missed; one that is destroyed is stopped and shut down.
/// </summary>
internal sealed class RuntimeContents
{
    private readonly List<IRuntimeContent> _contents = [];
    private readonly List<IRuntimeContent> _destroyed = [];
    private readonly HashSet<IRuntimeContent> _leaving = [];
    private readonly Predicate<IRuntimeContent> _isGone;
    private readonly Dictionary<Phase, List<IRuntimeContent>> _waiting = [];
    private ExceptionDispatchInfo? _failure;

    public RuntimeContents()
    {
        _isGone = content => _leaving.Contains(content) || _destroyed.Contains(content);
        foreach (Phase phase in IGameDomainRuntimeContentPhaseUtils.AllPhases)
            if (phase is not (Phase.None or Phase.AboutToBeforeRedata or Phase.Idling)) _waiting[phase] = [];
    }

    public Phase Phase { get; private set; }

    /// <summary>Someone came or went since the last catching up.</summary>
    public bool IsDirty { get; private set; }

    public void Add(IRuntimeContent content)
    {
        _contents.Add(content);
        _waiting[Phase.WakeUp].Add(content);
        IsDirty = true;
    }

    public void Remove(IRuntimeContent content)
    {
        _destroyed.Add(content);
        IsDirty = true;
    }

    /// <summary>False if the phase does not follow the present one; a stop is always possible.</summary>
    public bool TryAdvance(Phase phase)
    {
        if (phase != Phase.Stop && phase != Phase.GetNextPhaseForActivity()) return false;
        Phase = phase;
        CatchUp();
        return true;
    }

    /// <summary>Lets all contents take part in what comes now. False if the game has not begun, or is over.</summary>
    public bool TryPrepareForRedata()
    {
        if (Phase is < Phase.Begin or > Phase.AfterRedata) return false;
        // A newcomer must have woken up before its data is exchanged, and waking up can bring others.
        while (IsDirty) CatchUp();
        foreach (List<IRuntimeContent> waiting in _waiting.Values) waiting.Clear();
        Phase = Phase.AboutToBeforeRedata;
        _waiting[Phase.BeforeRedata].AddRange(_contents);
        return true;
    }

    /// <summary>One that fails keeps nobody else from their steps: the failure is thrown when all have taken them.</summary>
    public void CatchUp()
    {
        IsDirty = false;
        _leaving.Clear();
        LetGo();
        foreach (Phase phase in IGameDomainRuntimeContentPhaseUtils.AllPhases)
            if (phase <= Phase && _waiting.TryGetValue(phase, out List<IRuntimeContent>? waiting) && waiting.Count > 0) Run(phase, waiting);
        _leaving.Clear();
        ExceptionDispatchInfo? failure = _failure;
        _failure = null;
        failure?.Throw();
    }

    private void LetGo()
    {
        if (_destroyed.Count == 0) return;
        _leaving.UnionWith(_destroyed);
        List<IRuntimeContent> destroyed = Lend<List<IRuntimeContent>>.Take();
        destroyed.AddRange(_destroyed);
        _destroyed.Clear();
        _contents.RemoveAll(_isGone);
        foreach (List<IRuntimeContent> waiting in _waiting.Values) waiting.RemoveAll(_isGone);
        foreach (IRuntimeContent content in destroyed) Step(content, Phase.Stop);
        foreach (IRuntimeContent content in destroyed) Step(content, Phase.Shutdown);
        Lend<List<IRuntimeContent>>.Return(destroyed);
    }

    private void Run(Phase phase, List<IRuntimeContent> waiting)
    {
        List<IRuntimeContent> contents = Lend<List<IRuntimeContent>>.Take();
        contents.AddRange(waiting);
        waiting.Clear();
        if (phase != Phase.Shutdown && _waiting.TryGetValue(phase.GetNextPhaseForActivity(), out List<IRuntimeContent>? next))
            next.AddRange(contents);
        foreach (IRuntimeContent content in contents)
            if (!_isGone(content)) Step(content, phase);
        Lend<List<IRuntimeContent>>.Return(contents);
    }

    private void Step(IRuntimeContent content, Phase phase)
    {
        if (content is not IContentLifecycle lifecycle) return;
        try
        {
            switch (phase)
            {
                case Phase.WakeUp: lifecycle.WakeUp(); break;
                case Phase.Begin: lifecycle.Begin(); break;
                case Phase.BeforeRedata: lifecycle.BeforeRedata(); break;
                case Phase.RedataReset: lifecycle.RedataReset(); break;
                case Phase.AfterRedata: lifecycle.AfterRedata(); break;
                case Phase.Stop: lifecycle.Stop(); break;
                case Phase.Shutdown: lifecycle.Shutdown(); break;
            }
        }
        catch (Exception exception)
        {
            Log.Error($"Exception from {content} on {phase}", content);
            _failure ??= ExceptionDispatchInfo.Capture(exception);
        }
    }
}
