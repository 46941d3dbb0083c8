/*
 * Holds a start, a current and a target value as an asset, with doSave deciding whether it has
 * data to keep. SetCurrentValue goes through SetValues, the one place that writes the values and
 * calls the listeners.
 */
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.TimingFeature;

public sealed class AssetProgressible : AssetContent, IProgressible
{
    /// <summary>Goes on where it was when the game starts again.</summary>
    public bool doSave;

    public CallbackList<IProgressible> OnProgressChanged { get; set; } = new();

    [field: SavedMoment("startValue")] public double StartValue { get; private set; }

    [field: SavedMoment("currentValue")] public double CurrentValue { get; private set; }

    [field: SavedMoment("targetValue")] public double TargetValue { get; private set; }

    protected override bool DoHasPersistentData => doSave;

    public void SetValues(double start, double current, double target)
    {
        // Setting what is already there calls nobody: a second SetCurrentValue(5) in a row ends
        // here.
        if ((start, current, target) == (StartValue, CurrentValue, TargetValue)) return;
        (StartValue, CurrentValue, TargetValue) = (start, current, target);
        // Comes after all three are set, so no listener finds a new current value beside an old
        // target.
        OnProgressChanged.Invoke(this);
    }

    public void SetCurrentValue(double current) => SetValues(StartValue, current, TargetValue);
}
