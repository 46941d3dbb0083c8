using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

public sealed class DelayActionCSOView : View<DelayActionCSO>
{
    public double NextActionTime => Data?.NextActionTime ?? 0;

    /// <summary>In seconds.</summary>
    public double Remaining => Math.Max(0, NextActionTime - ComposableCommons.CurrentTime);
}
