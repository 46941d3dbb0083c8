/*
 * Holds the authored lines of a factory summary, each made of a visibility flag, a label and a
 * content text. Code reaches the summary through a property added to WorldCompositions, and a view
 * class is bound to the line type.
 */
using Engine;
using OstrelExtra.Composition;

/// <summary>Lines that sum a factory up.</summary>
public sealed class DynamicFactorySummaryCSO : ComposedSO
{
    public List<DynamicFactorySummaryLineCSO> lines = [];

    public IReadOnlyList<DynamicFactorySummaryLineCSO> Lines => lines;
}

public static class WorldSummary
{
    extension(WorldCompositions compositions)
    {
        // Looked up among the parts of the world at each read; nothing is kept here.
        public DynamicFactorySummaryCSO DynamicFactorySummary => compositions.World.Part<DynamicFactorySummaryCSO>()!;
    }
}

public sealed class DynamicFactorySummaryLineCSO : ComposedSO
{
    [Needed] public BoolCSO visible = null!;
    [Needed] public StringCSO label = null!, content = null!;

    public BoolCSO Visible => visible;
    public StringCSO Label => label;
    public StringCSO Content => content;
}

public sealed class DynamicFactorySummaryLineCSOView : ComposedSOView<DynamicFactorySummaryLineCSO>;
