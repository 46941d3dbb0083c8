/// <summary>
/// Who listens to which messages: to those of a class and of all that derive from it, or to those of an interface. All hear a message in the order in
/// which they began to listen.
/// </summary>
/// <param name="once">Who listens to several of a message's types hears it once, not for each of them.</param>
internal sealed class Audience<TListener>(bool once) where TListener : class
{
    private readonly List<Seat> _seats = [];

    /// <summary>By the class of the message. An array stays as it is when somebody comes or goes: a new one takes its place.</summary>
    private readonly Dictionary<Type, Seat[]> _hearing = [];
    private int _count;

    public void Add(Type kind, TListener listener)
    {
        _seats.Add(new(++_count, kind, listener));
        Forget(kind);
    }

    public bool Has(Type kind, TListener listener) => IndexOf(kind, listener) >= 0;

    public void Remove(Type kind, TListener listener)
    {
        if (IndexOf(kind, listener) is not (>= 0 and var index)) return;
        _seats.RemoveAt(index);
        Forget(kind);
    }

    /// <summary>All who hear messages of the class now.</summary>
    public Seat[] Hearing(Type message)
    {
        if (_hearing.TryGetValue(message, out Seat[]? known)) return known;
        IEnumerable<Seat> hearing = _seats.Where(seat => seat.Kind.IsAssignableFrom(message));
        return _hearing[message] = [.. once ? hearing.DistinctBy(static seat => seat.Listener) : hearing];
    }

    /// <summary>The one after the last, also if somebody has come or gone since then; null at the end.</summary>
    /// <param name="last">0 at the beginning.</param>
    public TListener? Next(Type message, ref int last)
    {
        foreach (Seat seat in Hearing(message))
        {
            if (seat.Number <= last) continue;
            last = seat.Number;
            return seat.Listener;
        }
        return null;
    }

    private int IndexOf(Type kind, TListener listener) => _seats.FindIndex(seat => seat.Kind == kind && seat.Listener.Equals(listener));

    private void Forget(Type kind)
    {
        foreach (Type message in _hearing.Keys)
            if (kind.IsAssignableFrom(message)) _hearing.Remove(message);
    }

    /// <param name="Number">Rises with each that comes.</param>
    public readonly record struct Seat(int Number, Type Kind, TListener Listener);
}
