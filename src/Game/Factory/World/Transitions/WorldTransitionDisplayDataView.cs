using System.Collections;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;

/// <summary>Lets dots grow behind the text.</summary>
public sealed class WorldTransitionDisplayDataView : View<WorldTransitionDisplayData>
{
    private const float SecondsPerDot = 0.5f;
    private const int MostDots = 3;

    private Routine? _routine;

    public IString? Desc => Data?.Desc;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data != null) _routine = StartRoutine(AddDots(Data));
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        StopRoutine(_routine);
    }

    private static IEnumerator AddDots(WorldTransitionDisplayData data)
    {
        for (int dots = 1; ; dots = (dots + 1) % (MostDots + 1))
        {
            data.UpdateDotsString(new('.', dots));
            yield return Wait.Seconds(SecondsPerDot);
        }
    }
}
