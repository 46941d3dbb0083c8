using System.Collections;
using Engine;

/// <summary>Lets marks run round the rim of a button.</summary>
public sealed class ButtonRimEffect : SceneComponent
{
    /// <summary>In rounds or in units a second.</summary>
    public float runSpeed = 0.75f;
    public bool normalizedSpeed = true;
    public List<Runner> runners = [];

    /// <summary>How far the marks have come, in units.</summary>
    public float RunPosition { get; set; }

    private float RimLength => 2 * (UiRect!.Size.X + UiRect.Size.Y);

    protected override void OnEnabled() => RunPosition = 0;

    protected override void OnUpdate()
    {
        float length = RimLength;
        if (length <= 0) return;
        RunPosition += runSpeed * FrameTime.Step * (normalizedSpeed ? length : 1);
        foreach (Runner runner in runners)
        {
            float part = RunPosition / length + runner.startNormPos;
            runner.target?.Position = UiRect!.PointToWorld(PointAt((part - MathF.Floor(part)) * length));
        }
    }

    /// <summary>From the lower left corner upwards and round.</summary>
    private Vector2 PointAt(float distance)
    {
        Rect rect = UiRect!.Rect;
        if (distance <= rect.Height) return new(rect.XMin, rect.YMin + distance);
        if ((distance -= rect.Height) <= rect.Width) return new(rect.XMin + distance, rect.YMax);
        if ((distance -= rect.Width) <= rect.Height) return new(rect.XMax, rect.YMax - distance);
        return new(rect.XMax - (distance - rect.Height), rect.YMin);
    }

    public sealed class Runner
    {
        public Transform? target;

        /// <summary>Where on the rim the mark begins, as a part of its length.</summary>
        public float startNormPos;
    }
}

/// <summary>Lets an image turn yellow three times.</summary>
public sealed class YellowBackgroundBlinker : SceneComponent
{
    private const float Seconds = 0.8f, Speed = 22;

    [Needed] public UiImage image = null!;
    public Color yellowColor = new(1, 1, 0.4f, 1);

    private Color? _before;

    public void Blink()
    {
        Stop();
        _before = image.Color;
        StartRoutine(Run(image.Color));
    }

    protected override void OnDisabled() => Stop();

    private IEnumerator Run(Color before)
    {
        for (float time = 0; time < Seconds; time += FrameTime.Step)
        {
            image.Color = Color.Lerp(before, yellowColor, Math.Clamp(MathF.Sin(Speed * time), 0, 1));
            yield return null;
        }
        Stop();
    }

    private void Stop()
    {
        StopRoutines();
        if (_before is { } color) image.Color = color;
        _before = null;
    }
}
