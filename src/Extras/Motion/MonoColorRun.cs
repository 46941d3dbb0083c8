using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Runs from one colour to another and hands each on.</summary>
public sealed class MonoColorRun : AMonoTweenAnim<ColorRunConfig>
{
    public Color LatestValue { get; private set; }

    /// <param name="f">0 for the first colour, 1 for the last.</param>
    public void SetValue(float f) => SetValue(Color.Lerp(AnimConfig.start, AnimConfig.end, f));

    public void SetValue(Color c)
    {
        LatestValue = c;
        AnimConfig.onValue?.Invoke(c);
    }

    protected override void DoRun() => SetupTween(Tween.Number(0, 1, Duration, SetValue).Ease(Ease.Linear));

    protected override void DoRevert()
    {
        base.DoRevert();
        SetValue(AnimConfig.start);
    }
}

public class ColorRunConfig : ConfigAnim
{
    public Color start = Color.White;
    public Color end = Color.Black;
    public DesignerEvent<Color>? onValue = new();
}
