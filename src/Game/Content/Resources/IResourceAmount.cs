namespace GameFrameworkV1;

public interface IResourceAmount
{
    IResource Resource { get; }
    INumber Amount { get; }
}
