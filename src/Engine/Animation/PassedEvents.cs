namespace Engine;

/// <summary>
/// The events that a clip passes on its way from one time to another, in clip lengths: the old time included, the new one not.
/// </summary>
internal struct PassedEvents(Clip clip, double from, double to)
{
    private readonly Clip.Event[] _events = clip.EventsInOrder;
    private readonly int _forward = to < from ? -1 : 1;
    // An event at the very end belongs to the loop before.
    private int _loop = to < from ? (int)Math.Floor(from) : Math.Max((int)Math.Floor(from) - 1, 0);
    private int _index = to < from ? clip.EventsInOrder.Length : -1;

    public readonly Clip.Event Current => _events[_index];

    public bool MoveNext()
    {
        while (_events.Length > 0)
        {
            _index += _forward;
            if (_index < 0 || _index == _events.Length)
            {
                _loop += _forward;
                _index = _forward > 0 ? 0 : _events.Length - 1;
            }
            double at = _loop + Math.Min(_events[_index].At / clip.Span, 1);
            if ((to - at) * _forward <= 0) return false;
            if ((at - from) * _forward >= 0 && (clip.Loop || _loop == 0)) return true;
            if (!clip.Loop && _loop * _forward > 0) return false;
        }
        return false;
    }
}
