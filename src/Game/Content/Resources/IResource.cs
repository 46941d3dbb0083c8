using KZRA.Core.CallbackLists;

namespace GameFrameworkV1;

/// <summary>Something that is gained and spent.</summary>
public interface IResource
{
    /// <summary>Called with what was added, or taken away as a negative number.</summary>
    CallbackList<IResource, double> OnAmountChanged { get; set; }

    INumber Amount { get; }

    /// <summary>Null if nobody has said how it looks.</summary>
    IResourceVisual? ResourceVisual { get; }

    void AddAmount(double value);
    void RemoveAmount(double value);
}

public interface IResourceAmount
{
    IResource Resource { get; }
    INumber Amount { get; }
}
