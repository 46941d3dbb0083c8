using System.Collections;
using Engine;
using OstrelExtra;

namespace KZRA.Core;

/// <summary>When a layout comes again, besides at once.</summary>
[Flags]
public enum DelayRebuildLayoutModes { EndFrame = 1, NextFrame = 2 }

/// <summary>
/// Collects rectangles that want to be laid out a little later, so that one which changes all the time costs one layout. Marked
/// ones wait for the frame's own layout, forced ones do not.
/// </summary>
public static class LayoutRebuildDelayer
{
    [RunState] private static readonly List<UiRect> EndFrameMarks = [], EndFrameForces = [], NextFrameMarks = [], NextFrameForces = [];
    [RunState] private static RoutineRunner? _host;

    /// <summary>Lays it out in one of the next two frames.</summary>
    public static void MarkForEndFrame(UiRect rt) => Add(EndFrameMarks, rt);

    /// <inheritdoc cref="MarkForEndFrame"/>
    public static void ForceAtEndFrame(UiRect rt) => Add(EndFrameForces, rt);

    public static void MarkForNextFrame(UiRect rt) => Add(NextFrameMarks, rt);

    public static void ForceAtNextFrame(UiRect rt) => Add(NextFrameForces, rt);

    public static void Mark(UiRect rt, DelayRebuildLayoutModes when)
    {
        if ((when & DelayRebuildLayoutModes.EndFrame) != 0) MarkForEndFrame(rt);
        if ((when & DelayRebuildLayoutModes.NextFrame) != 0) MarkForNextFrame(rt);
    }

    private static void Add(List<UiRect> queue, UiRect rt)
    {
        if (!_host.Exists())
        {
            _host = RoutineRunner.Global;
            _host.AddRoutine(EndFrame(), _host);
            _host.AddRoutine(NextFrame(), _host);
        }
        queue.Add(rt);
    }

    private static IEnumerator EndFrame()
    {
        while (true)
        {
            yield return null;
            Serve(EndFrameMarks, EndFrameForces);
            yield return null;
        }
    }

    private static IEnumerator NextFrame()
    {
        while (true)
        {
            yield return null;
            Serve(NextFrameMarks, NextFrameForces);
        }
    }

    private static void Serve(List<UiRect> marks, List<UiRect> forces)
    {
        Serve(marks, static rt => rt.MarkLayout());
        Serve(forces, static rt => rt.RebuildLayout());
    }

    /// <summary>What comes in meanwhile waits for the next time.</summary>
    private static void Serve(List<UiRect> queue, Action<UiRect> act)
    {
        if (queue.Count == 0) return;
        List<UiRect> served = DisposableUtils.PreparePooledList(queue);
        queue.Clear();
        foreach (UiRect rt in served)
            if (rt.Exists()) act(rt);
        DisposableUtils.DisposePooledList(ref served!);
    }
}
