using Engine;

namespace KZRA.Core.CallbackLists;

/// <summary>
/// The listeners of one notification, in order of adding: for events to which hundreds listen, since unlike a plain event it
/// makes no garbage when they come and go. Its owner keeps a field that stays null until the first listener comes, and adds and
/// removes with <c>+=</c> and <c>-=</c>.
/// </summary>
public abstract class _CallbackList<TCallback> where TCallback : Delegate
{
    private List<TCallback?>? _callbacks;

    public IReadOnlyList<TCallback?>? Callbacks => _callbacks;

    public void Clear() => _callbacks?.Clear();

    /// <summary>A listener that is added twice is called twice.</summary>
    protected static TList QuickAdd<TList>(TList? l, TCallback? c) where TList : _CallbackList<TCallback>, new()
    {
        l ??= new TList();
        (l._callbacks ??= []).Add(c);
        return l;
    }

    protected static TList? QuickRemove<TList>(TList? l, TCallback? c) where TList : _CallbackList<TCallback>
    {
        l?._callbacks?.Remove(c);
        return l;
    }

    /// <summary>
    /// The listeners of this moment, lent: what a listener adds or removes holds from the next time on. Null if there are none.
    /// </summary>
    protected List<TCallback?>? TakeSnapshot()
    {
        if (_callbacks == null || _callbacks.Count == 0) return null;
        List<TCallback?> snapshot = Lend<List<TCallback?>>.Take();
        snapshot.AddRange(_callbacks);
        return snapshot;
    }
}
