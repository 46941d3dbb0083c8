using KZRA.Supports.MVCxSpawner;

namespace GameFrameworkV1;

/// <summary>One thing that the player pays with.</summary>
public interface ISpendable : IDataWithPresenter
{
    event Action<ISpendable> OnSpent;
    IBool IsSpendable { get; }

    /// <summary>Does not ask whether there is enough.</summary>
    void Spend();
}
