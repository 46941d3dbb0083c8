using System.Diagnostics;

namespace Engine;

/// <summary>Work that takes longer than a frame, such as making another place, while something hides it from the player. Each frame does some pieces of it.</summary>
public sealed class Piecework
{
    [RunState] private static Piecework? _current;

    private readonly List<Action> _pieces = [];

    /// <summary>Where the next piece that comes up belongs: behind the others of the present one.</summary>
    private int _place;

    private Piecework() { }

    /// <summary>Leaves something for later if it is part of such work; else it is done at once. What fails later stops none of the others.</summary>
    public static void Then(Action piece)
    {
        if (_current is { } work) work._pieces.Insert(work._place++, () => Guard.Call(piece, static piece => piece()));
        else piece();
    }

    /// <summary>Done when this is, and all that was left for later meanwhile.</summary>
    public static async Task Do(Action first, CancellationToken stop)
    {
        Piecework work = new();
        work._pieces.Add(first);
        while (true)
        {
            long begun = Stopwatch.GetTimestamp();
            do work.DoNext();
            while (work._pieces.Count > 0 && !(Stopwatch.GetElapsedTime(begun) >= GameRun.Current?.Patience));
            if (work._pieces.Count == 0) return;
            await MainThread.NextFrame(stop);
        }
    }

    private void DoNext()
    {
        Action piece = _pieces[0];
        _pieces.RemoveAt(0);
        _place = 0;
        _current = this;
        try
        {
            piece();
        }
        finally
        {
            _current = null;
        }
    }
}
