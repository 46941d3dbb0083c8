using Engine;
using OstrelExtra;
using OstrelExtra.Composition;

namespace Brackwen.StorageFeature;

/// <summary>Whether storages are as full as asked.</summary>
public sealed class BoolCSO_StoragesFillStatus : AGameStateCSO
{
    public List<Storage2> storages = [];
    public Modes mode;
    public ComparisonOperator compareMode;

    /// <summary>1 is full.</summary>
    public double targetFillRatio;

    public enum Modes
    {
        All = 0,
        Any = 1,

        /// <summary>All storages together, as if they were one.</summary>
        Sum = 2,
    }

    protected override bool Calculate() => mode switch
    {
        Modes.All => storages.Count > 0 && storages.TrueForAll(Meets),
        Modes.Any => storages.Exists(Meets),
        Modes.Sum => compareMode.IsTrue(storages.GetFillRatio(), targetFillRatio),
        _ => false,
    };

    protected override void Follow()
    {
        foreach (Storage2 storage in storages) Listen(storage.OnPackagesChanged, Refresh);
    }

    private bool Meets(Storage2 storage) => compareMode.IsTrue(storage.GetFillRatio(), targetFillRatio);
}

/// <summary>How many packages a storage holds.</summary>
public sealed class DoubleCSO_StorageFilledCount : AGameStateDoubleCSO
{
    [Needed] public Storage2 storage = null!;

    protected override double DoCalculateCurrentValue() => storage.FilledCount;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(storage.OnPackagesChanged, AttemptChange);
    }
}
