namespace OstrelExtra.Composition;

public sealed class RangeDoubleCSOView : ValueCSOView<RangeDoubleCSO>
{
    public double ValueMin => Data?.ValueMin ?? 0;

    public double ValueMax => Data?.ValueMax ?? 0;
}
