namespace Engine;

/// <summary>The joints of one object that its clips move. Poses are mixed here before the joints take them over.</summary>
internal sealed class Rig(SceneObject root)
{
    private readonly Dictionary<Clip, int[]> _known = [];
    private Part[] _parts = [];
    private int _count, _round;

    /// <summary>The place, the rotation or the scale of a joint, with what it was before any clip moved it.</summary>
    private struct Part
    {
        public Transform Joint;
        public TrackField Field;
        public Vector3 Rest, Value;
        public Quaternion RestTurn, Turn;
        /// <summary>The last round in which a clip moved it.</summary>
        public int Round;
    }

    /// <summary>Looks for the joints again, since a model may have come or been replaced.</summary>
    public void Refresh()
    {
        _known.Clear();
        int left = 0;
        for (int i = 0; i < _count; i++)
            if (!_parts[i].Joint.IsDestroyed) _parts[left++] = _parts[i];
        _count = left;
    }

    /// <summary>Mixes a clip's pose over what was mixed so far; at weight 1 it covers it.</summary>
    public void Mix(Clip clip, float time, float weight)
    {
        if (weight <= 0) return;
        int[] places = _known.GetValueOrDefault(clip) ?? Find(clip);
        for (int i = 0; i < places.Length; i++)
        {
            if (places[i] < 0) continue;
            ref Part part = ref _parts[places[i]];
            if (part.Round != _round)
            {
                part.Round = _round;
                (part.Value, part.Turn) = (part.Rest, part.RestTurn);
            }
            Vector3 value = clip.Tracks[i].ValueAt(time, clip.Loop);
            if (part.Field == TrackField.Rotation)
            {
                Quaternion turn = Quaternion.Euler(value);
                part.Turn = weight >= 1 ? turn : Quaternion.SlerpUnclamped(part.Turn, turn, weight);
            }
            else
            {
                part.Value = weight >= 1 ? value : Vector3.LerpUnclamped(part.Value, value, weight);
            }
        }
    }

    /// <summary>Moves the joints. What no clip moves any more returns to rest.</summary>
    public void Pose()
    {
        for (int i = 0; i < _count; i++)
        {
            ref Part part = ref _parts[i];
            if (part.Round < _round - 1) continue;
            if (part.Round < _round) (part.Value, part.Turn) = (part.Rest, part.RestTurn);
            if (part.Field == TrackField.Rotation) part.Joint.LocalRotation = part.Turn;
            else if (part.Field == TrackField.Position) part.Joint.LocalPosition = part.Value;
            else part.Joint.LocalScale = part.Value;
        }
        _round++;
    }

    private int[] Find(Clip clip) =>
        _known[clip] = [.. clip.Tracks.Select(t => t.FindJoint(root) is { } joint ? PlaceOf(joint, t.Field) : -1)];

    private int PlaceOf(Transform joint, TrackField field)
    {
        for (int i = 0; i < _count; i++)
            if (_parts[i].Joint == joint && _parts[i].Field == field) return i;
        if (_count == _parts.Length) Array.Resize(ref _parts, Math.Max(8, _count * 2));
        _parts[_count] = new()
        {
            Joint = joint,
            Field = field,
            Rest = field == TrackField.Position ? joint.LocalPosition : joint.LocalScale,
            RestTurn = joint.LocalRotation,
            Round = -2,
        };
        return _count++;
    }
}
