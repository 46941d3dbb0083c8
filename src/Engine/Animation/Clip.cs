namespace Engine;

/// <summary>Movements of an object's joints, and calls at certain moments.</summary>
public sealed partial class Clip : AuthoredAsset
{
    /// <summary>In seconds.</summary>
    public float Length = 1;
    public bool Loop;

    /// <summary>Only shows that somebody is alive or at work. Where pictures take long, such clips take turns.</summary>
    public bool Idle;
    [Body] public List<Track> Tracks = [];
    [Body] public List<Event> Events = [];

    private Event[]? _eventsInOrder;

    /// <summary>Poses an object as the clip shows it at a time, in seconds; calls nobody.</summary>
    public void Show(SceneObject on, float time)
    {
        if (Loop && time > Span) time %= Span;
        foreach (Track track in Tracks)
            if (track.FindJoint(on) is { } joint) track.Show(joint, track.ValueAt(time, Loop));
    }

    internal Event[] EventsInOrder => _eventsInOrder ??= [.. Events.OrderBy(e => e.At)];

    /// <summary>How long one passage takes, also for a clip that is a single pose.</summary>
    internal float Span => Length > 0 ? Length : 1;
}
