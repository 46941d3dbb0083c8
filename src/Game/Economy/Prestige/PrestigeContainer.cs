using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace Brackwen.PrestigeFeature;

/// <summary>The ladder of a world's factory levels.</summary>
public sealed class PrestigeContainer : AssetContentSaveless
{
    /// <summary>All levels of its world, from the lowest on.</summary>
    [NotAuthored] public List<Prestige> prestiges = [];

    /// <summary>Gets what all levels reached multiply to.</summary>
    [Needed] public VariableDoubleCSO factoryIncome = null!;

    public IReadOnlyList<Prestige> Prestiges => prestiges;

    public int MaxIndex => prestiges.Count - 1;

    /// <summary>Null if the ladder is not that long.</summary>
    public Prestige? Get(int index) => index >= 0 && index < prestiges.Count ? prestiges[index] : null;

    /// <summary>What the player calls a level.</summary>
    public string? TitleOf(int index) => Get(index)?.PrestigeVisualConfig?.Title;

    /// <summary>Sets the factory's income to what the levels up to this one give.</summary>
    public void ApplyPrestigeBoost(int prestigeIndex)
    {
        double factor = 1;
        foreach (Prestige prestige in prestiges)
            if (prestige.Index <= prestigeIndex) factor *= prestige.Multiplier;
        factoryIncome.SetCurrentValue(factor);
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        prestiges = [.. this.FindBeside<Prestige>().OrderBy(static level => level.Index)];
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (prestiges.Where((prestige, index) => prestige.Index != index).Any())
            throw new InvalidOperationException("Wrong Prestige index data");
    }
}
