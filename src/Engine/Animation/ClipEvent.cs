namespace Engine;

/// <summary>Calls a method on the components of the animated object whenever its clip passes a moment.</summary>
public sealed class ClipEvent
{
    /// <summary>In seconds.</summary>
    public float At;
    /// <summary>The method's name. It takes nothing, a whole number, a number, a text or an object.</summary>
    public string Call = "";
    public string Value = "";
    /// <summary>Handed over where the method takes an object.</summary>
    public EngineObject? Thing;

    private bool _isReported;

    internal void Raise(SceneObject on)
    {
        bool isHeard = false;
        for (int i = 0; i < on.Components.Count; i++)
        {
            SceneComponent component = on.Components[i];
            if (ClipMethod.Find(component.GetType(), Call) is not { } method) continue;
            isHeard = true;
            try
            {
                method.Invoke(component, this);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
        if (isHeard || _isReported) return;
        _isReported = true;
        Log.Error($"A clip calls \"{Call}\", which no component of {on} has.", on);
    }
}

/// <summary>The events that a clip passes on its way from one time to another, in clip lengths: the old time included, the new one not.</summary>
internal struct PassedEvents(Clip clip, double from, double to)
{
    private readonly ClipEvent[] _events = clip.EventsInOrder;
    private readonly int _forward = to < from ? -1 : 1;
    // An event at the very end belongs to the loop before.
    private int _loop = to < from ? (int)Math.Floor(from) : Math.Max((int)Math.Floor(from) - 1, 0);
    private int _index = to < from ? clip.EventsInOrder.Length : -1;

    public readonly ClipEvent Current => _events[_index];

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
