using Engine;

namespace KZRA.Core.CallbackLists;

/// <summary>
/// The listeners of one notification, in order of adding: for events to which hundreds listen, since unlike a plain event it
/// makes no garbage when they come and go; and for those to which contents, views and components <c>Listen</c>, since an event can't be
/// handed over. Listeners are added and removed with <c>+=</c> and <c>-=</c>, also where there is no list yet.
/// </summary>
public abstract class _CallbackList<TCallback> : ICallbackList where TCallback : Delegate
{
    private List<TCallback?>? _callbacks;

    public IReadOnlyList<TCallback?>? Callbacks => _callbacks;

    public void Clear() => _callbacks?.Clear();

    /// <summary>A listener that is added twice is called twice.</summary>
    public void Add(TCallback? callback)
    {
        (_callbacks ??= []).Add(callback);
        if (_callbacks.Count == 1) OnFirstAdded();
    }

    public void Remove(TCallback? callback)
    {
        if (_callbacks?.Remove(callback) == true && _callbacks.Count == 0) OnLastRemoved();
    }

    /// <summary>Somebody listens now: time to begin what is only done for listeners.</summary>
    protected virtual void OnFirstAdded() { }

    /// <summary>Called when nobody listens any more.</summary>
    protected virtual void OnLastRemoved() { }

    Delegate ICallbackList.Add(Action listener)
    {
        TCallback callback = Wrap(listener);
        Add(callback);
        return callback;
    }

    void ICallbackList.Remove(Delegate callback) => Remove((TCallback)callback);

    /// <summary>For whoever only wants to know that it happened.</summary>
    internal abstract TCallback Wrap(Action listener);

    protected static TList QuickAdd<TList>(TList? l, TCallback? c) where TList : _CallbackList<TCallback>, new()
    {
        l ??= new TList();
        l.Add(c);
        return l;
    }

    protected static TList? QuickRemove<TList>(TList? l, TCallback? c) where TList : _CallbackList<TCallback>
    {
        l?.Remove(c);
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

/// <summary>The listeners of any notification.</summary>
internal interface ICallbackList
{
    /// <summary>Answers what to remove again.</summary>
    Delegate Add(Action listener);

    void Remove(Delegate callback);
}
