using Engine;
using Varrow;

/// <summary>Lets time in the game run faster or slower, in steps. The clock by which people live goes on as before.</summary>
public sealed class DebugPanel_Time : ADataProvider
{
    /// <summary>Where a slider stands for the usual speed; to the left of it are the slower ones.</summary>
    public const float SliderAt1 = 0.4f;

    public static readonly float[] TimeValues =
    [
        0.025f, 0.05f, 0.1f, 0.2f, 0.3f, 0.5f, 0.75f, 0.9f,
        1, 1.25f, 1.5f, 2, 2.5f, 3, 3.5f, 4, 5, 7, 10, 15, 20, 25, 30, 40, 50,
    ];

    public static readonly int IndexOf1 = Array.IndexOf(TimeValues, 1);

    private bool _isBinding;

    public float TimeScale => FrameTime.Scale;

    public float SliderValue { get; private set; } = SliderAt1;

    public void ChangeTimeFaster() => StepTo(NearestIndex(TimeScale) + 1);

    public void ChangeTimeSlower() => StepTo(NearestIndex(TimeScale) - 1);

    public void ChangeTimeTo(float speed) => StepTo(NearestIndex(speed));

    /// <summary>The slider that shows the speed moves by itself, too; that changes nothing.</summary>
    public void ChangeTimeSlider(float value)
    {
        if (_isBinding) return;
        Change(SliderToIndex(value), value);
    }

    public static float IndexToSlider(int index) => index < IndexOf1
        ? Math.Max(0, SliderAt1 * index / IndexOf1)
        : Math.Min(1, SliderAt1 + (1 - SliderAt1) * (index - IndexOf1) / (TimeValues.Length - 1 - IndexOf1));

    public static int SliderToIndex(float value)
    {
        float index = value < SliderAt1
            ? IndexOf1 * value / SliderAt1
            : IndexOf1 + (TimeValues.Length - 1 - IndexOf1) * (value - SliderAt1) / (1 - SliderAt1);
        return Math.Clamp((int)MathF.Round(index), 0, TimeValues.Length - 1);
    }

    private static int NearestIndex(float speed) => Enumerable.Range(0, TimeValues.Length).MinBy(index => Math.Abs(TimeValues[index] - speed));

    private void StepTo(int index) => Change(Math.Clamp(index, 0, TimeValues.Length - 1), IndexToSlider(index));

    private void Change(int index, float slider)
    {
        FrameTime.Scale = TimeValues[index];
        SliderValue = slider;
        _isBinding = true;
        TriggerChangedAll();
        _isBinding = false;
    }
}
