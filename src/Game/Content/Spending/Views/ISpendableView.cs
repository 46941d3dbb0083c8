using KZRA.Core.MVC;

namespace GameFrameworkV1;

public abstract class ISpendableView<T> : View<T> where T : ISpendable
{
    public IBool? IsSpendable => Data?.IsSpendable;
}

public sealed class IResourceSpendableView : ISpendableView<IResourceSpendable>
{
    public IResource? Resource => Data?.Resource;

    public INumber? SpendAmount => Data?.SpendAmount;
}
