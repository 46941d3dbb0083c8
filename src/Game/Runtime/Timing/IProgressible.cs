namespace Brackwen.TimingFeature;

/// <summary>Something on its way from one value to another, such as a timer.</summary>
public interface IProgressible
{
    event Action<IProgressible>? OnProgressChanged;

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
