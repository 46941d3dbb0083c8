using System.Collections;
using Engine;

namespace OstrelExtra;

/// <summary>Tells of a beginning, of the end of each wait in a row, and of the end of all.</summary>
public sealed class DelayRunner : SceneComponent
{
    public bool runOnEnable;
    public List<WaitEntry> waits = [];
    public DesignerEvent onBegin = new(), onAfterEntry = new(), onEnd = new();

    public enum Type
    {
        NextFrame = 0,
        /// <summary>Runs after this frame was drawn.</summary>
        EndOfFrame = 10,
        NextFixedUpdate = 20,
        FrameCount = 30,
        Seconds = 40,
    }

    /// <summary>Runs may overlap. An inactive object starts none.</summary>
    public void Run() => StartRoutine(RunAll());

    protected override void OnEnabled()
    {
        if (runOnEnable) Run();
    }

    private IEnumerator RunAll()
    {
        onBegin.Invoke();
        foreach (WaitEntry entry in waits)
        {
            yield return entry.ToWait();
            onAfterEntry.Invoke();
        }
        onEnd.Invoke();
    }

    public sealed class WaitEntry
    {
        public Type type;
        public int frameCount = 10;
        public float seconds = 1;
        public bool realtime;

        internal Wait? ToWait() => type switch
        {
            Type.EndOfFrame => Wait.FrameEnd,
            Type.NextFixedUpdate => Wait.NextFixedStep,
            Type.FrameCount => new WaitForCountdown(frameCount),
            Type.Seconds => realtime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds),
            _ => null,
        };
    }
}
