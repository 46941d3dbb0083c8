using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The running tweens, found by their identifier or by what they move.</summary>
public static class Tweens
{
    [RunState] private static readonly List<Tween> Running = [];

    public static bool Any(object idOrTarget) => Find(idOrTarget) != null;

    public static Tween? Find(object idOrTarget)
    {
        idOrTarget = Plain(idOrTarget);
        foreach (Tween tween in Running)
            if (IsMeant(tween, idOrTarget)) return tween;
        return null;
    }

    public static void FindAll(object idOrTarget, List<Tween> into)
    {
        idOrTarget = Plain(idOrTarget);
        foreach (Tween tween in Running)
            if (IsMeant(tween, idOrTarget)) into.Add(tween);
    }

    /// <summary>Stops them where they are, completing none; answers how many.</summary>
    public static int Kill(object idOrTarget) => ForAll(idOrTarget, static t => t.Kill());

    /// <inheritdoc cref="Kill(object)"/>
    public static int Kill(object first, object second) => Kill((first, second));

    /// <summary>Completes them inside the call; answers how many.</summary>
    public static int Finish(object idOrTarget) => ForAll(idOrTarget, static t => t.Finish());

    private static int ForAll(object idOrTarget, Action<Tween> act)
    {
        var found = Lend<List<Tween>>.Take();
        FindAll(idOrTarget, found);
        foreach (Tween tween in found) act(tween);
        int count = found.Count;
        Lend<List<Tween>>.Return(found);
        return count;
    }

    private static bool IsMeant(Tween tween, object idOrTarget) =>
        tween is { IsRunning: true, IsPart: false } && (tween.Target == idOrTarget || idOrTarget.Equals(tween.Id));

    /// <summary>Pairs of any types become pairs of objects, so that equal ones are found equal.</summary>
    internal static object Plain(object id) => id is ITuple { Length: 2 } pair ? (pair[0], pair[1]) : id;

    internal static void Add(Tween tween)
    {
        if (tween.IsListed || tween.IsPart) return;
        tween.IsListed = true;
        Running.Add(tween);
    }

    internal static void Run(TweenStep step)
    {
        // Newcomers wait for the next step.
        for (int i = 0, count = Running.Count; i < count; i++)
        {
            Tween tween = Running[i];
            if (tween.Step != step || tween.IsPart) continue;
            try
            {
                tween.Advance();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, tween.Linked ?? tween.Target);
                tween.Kill();
            }
        }
        Running.RemoveAll(static t =>
        {
            if (t is { IsOver: false, IsPart: false }) return false;
            t.IsListed = false;
            return true;
        });
    }
}
