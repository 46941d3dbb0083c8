using GameFrameworkV1;

namespace Brackwen;

public sealed class BasicResourceAmount(IResource resource, INumberWithSet amount) : IResourceAmount
{
    public IResource Resource => resource;

    public INumberWithSet Amount => amount;

    INumber IResourceAmount.Amount => amount;
}
