namespace GameFrameworkV1;

public interface IResourceSpendable : ISpendable
{
    IResource Resource { get; }
    INumber SpendAmount { get; }
}
