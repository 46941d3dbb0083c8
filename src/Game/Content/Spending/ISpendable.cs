namespace GameFrameworkV1;

/// <summary>One thing that the player pays with.</summary>
public interface ISpendable
{
    event Action<ISpendable> OnSpent;
    IBool IsSpendable { get; }
    void Spend();
}
