namespace Engine;

/// <summary>Components of one kind that are advanced in the order of their coming. They may come and go meanwhile.</summary>
internal sealed class Crowd<T> where T : SceneComponent
{
    private readonly List<T?> _members = [];
    private bool _hasGaps;

    public void Add(T member) => _members.Add(member);

    public void Remove(T member)
    {
        int at = _members.IndexOf(member);
        if (at < 0) return;
        _members[at] = null;
        _hasGaps = true;
    }

    public void Clear() => _members.Clear();

    public void Run(Action<T> advance)
    {
        for (int i = 0; i < _members.Count; i++)
        {
            if (_members[i] is not { } member) continue;
            try
            {
                advance(member);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, member);
            }
        }
        if (_hasGaps) _members.RemoveAll(static m => m == null);
        _hasGaps = false;
    }
}
