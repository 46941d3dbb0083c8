namespace Engine;

/// <summary>Components of one kind that are advanced in the order of their coming. They may come and go meanwhile.</summary>
internal sealed class Crowd<T> where T : SceneComponent
{
    private readonly List<T> _members = [];
    private int _at = -1;

    public IReadOnlyList<T> Members => _members;

    public void Add(T member) => _members.Add(member);

    public void Remove(T member)
    {
        int at = _members.IndexOf(member);
        if (at < 0) return;
        _members.RemoveAt(at);
        if (at <= _at) _at--;
    }

    public void Clear() => _members.Clear();

    public void Run(Action<T> advance)
    {
        for (_at = 0; _at < _members.Count; _at++)
            Guard.Call(_members[_at], advance);
        _at = -1;
    }
}
