namespace GameFrameworkV1;

/// <summary>A value for each whole number from 0 on; the last one holds for all beyond.</summary>
public sealed class AssetCalculator_StepValues : AssetCalculator
{
    public List<double> stepValues = [];

    protected override double DoCalculate(double x) => BasicCalculator_StepValues.Find(stepValues, x);
}
