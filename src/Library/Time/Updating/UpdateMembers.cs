using Engine;

namespace OstrelExtra;

/// <summary>
/// Those who are called again and again, each once in a pass. Who comes during a pass is called from the next one on; who leaves is not called again; one
/// that fails stops nobody else.
/// </summary>
public sealed class UpdateMembers<T> where T : class
{
    private readonly HashSet<T> _members = [];
    private int _departures;

    public void Add(T member) => _members.Add(member);

    public void Remove(T member)
    {
        if (_members.Remove(member)) _departures++;
    }

    public void Clear()
    {
        _members.Clear();
        _departures++;
    }

    public bool Contains(T member) => _members.Contains(member);

    public void Call<TWith>(TWith with, Action<T, TWith> call)
    {
        if (_members.Count == 0) return;
        int departures = _departures;
        List<T> present = Lend<List<T>>.Take();
        present.AddRange(_members);
        foreach (T member in present)
            if (departures == _departures || _members.Contains(member)) Guard.Call(member, with, call);
        Lend<List<T>>.Return(present);
    }
}
