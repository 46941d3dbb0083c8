using System.Collections;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace BoardGame.RollDice;

/// <summary>What the steps of a throw are told.</summary>
/// <param name="RollType">How it is paid for.</param>
public sealed record RollSequenceRunData(RollDiceBoardGameManager.RollType RollType);

/// <summary>A step of a throw, with steps of its own. As long as none of them waits for anything, all happen in one frame.</summary>
public abstract class SequenceCSO : ComposedSO
{
    [Authored] private List<SequenceCSO> _nodes = [];

    public CallbackList<SequenceCSO> OnStarted { get; set; } = new();

    public CallbackList<SequenceCSO> OnCompleted { get; set; } = new();

    public IReadOnlyList<SequenceCSO> Nodes => _nodes;

    /// <summary>With the steps of its steps.</summary>
    public IEnumerable<SequenceCSO> AllNodes => _nodes.SelectMany(static node => node.AllNodes.Prepend(node));

    [field: Reset] public bool IsRunning { get; private set; }

    /// <summary>The steps behind it are left out.</summary>
    [field: Reset] public bool IsBreaked { get; protected set; }

    protected BoardCSO Board => field ??= RequireNearestParent<BoardCSO>();

    protected RollDiceBoardGameManager Game => field ??= RequireNearestParent<RollDiceBoardGameManager>();

    /// <param name="nodes">In place of its own steps.</param>
    public IEnumerator Run(RollSequenceRunData runData, IReadOnlyList<SequenceCSO>? nodes = null)
    {
        (IsRunning, IsBreaked) = (true, false);
        OnStarted.Invoke(this);
        try
        {
            yield return OnBeforeNodes(runData);
            foreach (SequenceCSO node in nodes ?? _nodes)
            {
                if (!node.ShouldRun(runData)) continue;
                yield return node.Run(runData);
                if (!node.IsBreaked) continue;
                HandleSequenceBreak();
                break;
            }
            yield return OnAfterNodes(runData);
        }
        finally
        {
            // This happens even if the sequence is stopped or a step fails.
            IsRunning = false;
        }
        OnCompleted.Invoke(this);
    }

    protected virtual bool ShouldRun(RollSequenceRunData runData) => true;

    /// <summary>Called when one of the steps has broken off.</summary>
    protected virtual void HandleSequenceBreak() { }

    protected virtual IEnumerator OnBeforeNodes(RollSequenceRunData runData) => Array.Empty<object>().GetEnumerator();

    protected virtual IEnumerator OnAfterNodes(RollSequenceRunData runData) => Array.Empty<object>().GetEnumerator();

    protected override IEnumerable<IComposable> GenerateChildren() => _nodes;
}
