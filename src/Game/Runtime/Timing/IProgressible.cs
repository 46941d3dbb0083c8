using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace Brackwen.TimingFeature;

/// <summary>Something on its way from one value to another, such as a timer.</summary>
public interface IProgressible
{
    CallbackList<IProgressible> OnProgressChanged { get; set; }

    double StartValue { get; }
    double CurrentValue { get; }
    double TargetValue { get; }

    void SetValues(double start, double current, double target);
    void SetCurrentValue(double current);
}

public static class ProgressibleExtensions
{
    public static bool IsInProgress(this IProgressible progressible) =>
        progressible.StartValue <= progressible.CurrentValue && !progressible.IsFinished();

    public static bool IsFinished(this IProgressible progressible) => progressible.CurrentValue >= progressible.TargetValue;
}

/// <summary>What screens show of a progress. Without one all values are 0.</summary>
public sealed class IProgressibleView_Values : View<IProgressible>
{
    public double StartValue => Data?.StartValue ?? 0;

    public double CurrentValue => Data?.CurrentValue ?? 0;

    public double TargetValue => Data?.TargetValue ?? 0;

    public double RemainingValue => TargetValue - CurrentValue;

    /// <summary>0 at the start, 1 at the target.</summary>
    public float CurrentValueRatio => TargetValue == StartValue ? 0 : (float)((CurrentValue - StartValue) / (TargetValue - StartValue));

    public float RemaningValueRatio => Data == null ? 0 : 1 - CurrentValueRatio;

    protected override void Follow(IProgressible data) => Listen(data.OnProgressChanged, TriggerChangedAll);
}
