using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;

namespace Brackwen.TimingFeature;

public sealed class AssetProgressible : AssetContent, IProgressible
{
    /// <summary>Goes on where it was when the game starts again.</summary>
    public bool doSave;

    public CallbackList<IProgressible> OnProgressChanged { get; set; } = new();

    public double StartValue { get; private set; }

    public double CurrentValue { get; private set; }

    public double TargetValue { get; private set; }

    protected override bool DoHasPersistentData => doSave;

    public void SetValues(double start, double current, double target)
    {
        if ((start, current, target) == (StartValue, CurrentValue, TargetValue)) return;
        (StartValue, CurrentValue, TargetValue) = (start, current, target);
        OnProgressChanged.Invoke(this);
    }

    public void SetCurrentValue(double current) => SetValues(StartValue, current, TargetValue);

    protected override void DoReset()
    {
        base.DoReset();
        StartValue = CurrentValue = TargetValue = 0;
    }

    protected override void DoSave(PersistentData data)
    {
        data.SetOrOmit("startValue", StartValue, 0);
        data.SetOrOmit("currentValue", CurrentValue, 0);
        data.SetOrOmit("targetValue", TargetValue, 0);
    }

    protected override void DoLoad(PersistentData data) =>
        (StartValue, CurrentValue, TargetValue) = (data.Get<double>("startValue"), data.Get<double>("currentValue"),
            data.Get<double>("targetValue"));
}
