using Engine;

namespace OstrelExtra;

/// <summary>Reckons how things fly that are thrown.</summary>
public static class TrajectoryCalculator
{
    /// <summary>How a thing must be thrown to come down somewhere.</summary>
    /// <param name="height">How far it rises above the higher of the two places.</param>
    /// <param name="gravity">With or without a minus.</param>
    /// <param name="time">How long it flies.</param>
    public static Vector3 CalculateStartVelocity(Vector3 from, Vector3 to, float height, float gravity, out float time)
    {
        gravity = Math.Abs(gravity);
        float top = Math.Max(from.Y, to.Y) + height;
        float rising = MathF.Sqrt(2 * (top - from.Y) / gravity), falling = MathF.Sqrt(2 * (top - to.Y) / gravity);
        time = rising + falling;
        Vector3 velocity = (to - from) / time;
        return new(velocity.X, gravity * rising, velocity.Z);
    }

    /// <summary>The way that it flies, measured along short lines: twice as many with each iteration, at most 1024.</summary>
    public static float CalculateArcLength(Vector3 from, Vector3 to, float height, int iterations)
    {
        const float Gravity = 1;
        int lines = 1 << Math.Clamp(iterations - 1, 0, 10);
        Vector3 velocity = CalculateStartVelocity(from, to, height, Gravity, out float time), last = from;
        // A flat throw takes no time.
        if (time == 0) return (to - from).Length;
        float length = 0;
        for (int i = 1; i <= lines; i++)
        {
            float t = time * i / lines;
            Vector3 next = from + velocity * t - new Vector3(0, Gravity * t * t / 2, 0);
            length += (next - last).Length;
            last = next;
        }
        return length;
    }
}
