using Engine;

/// <summary>Lets buttons move a slider in steps.</summary>
public sealed class SliderModifier : SceneComponent
{
    [Needed] public UiSlider slider = null!;

    /// <param name="step">Below 0 to the left. The slider keeps within its ends.</param>
    public void Offset(float step) => slider.Value += step;
}
