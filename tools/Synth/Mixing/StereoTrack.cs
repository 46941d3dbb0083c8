namespace Synth;

/// <summary>Gathers notes at their time and place. In music, what rings past the end is heard at the beginning.</summary>
internal sealed class StereoTrack(int length, bool wraps)
{
    /// <summary>What the room hears.</summary>
    private readonly double[] _send = new double[length];

    public double[] Left { get; } = new double[length];
    public double[] Right { get; } = new double[length];

    public void Add(Note note, float[] wave)
    {
        double angle = (note.Pan + 1) * Math.PI / 4;
        double left = Math.Cos(angle) * Math.Sqrt(2), right = Math.Sin(angle) * Math.Sqrt(2);
        int at = (int)Math.Round(note.Time * Wave.Rate);
        foreach (float x in wave)
        {
            if (at >= length)
            {
                if (!wraps) break;
                at %= length;
            }
            Left[at] += x * left;
            Right[at] += x * right;
            _send[at++] += x;
        }
    }

    public void AddRoom(double share, double seconds)
    {
        var room = new Room(seconds);
        // Music passes the room twice: the second time it starts with the sound left from its own end.
        if (wraps)
            foreach (double x in _send) room.Step(x);
        for (int n = 0; n < length; n++)
        {
            var (left, right) = room.Step(_send[n]);
            Left[n] += left * share;
            Right[n] += right * share;
        }
    }
}
