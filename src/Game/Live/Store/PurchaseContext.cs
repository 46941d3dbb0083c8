using Engine;

namespace Varrow;

/// <summary>Where the player was when a purchase began, for reports.</summary>
public sealed class PurchaseContext
{
    public const string Unknown = "UNKNOWN";

    public string? Current { get; private set; } = Unknown;

    public void PushContext(string productId, string? context)
    {
        Logger.Log<PurchaseContext>($"PushContext productId={productId} context={context}");
        Current = context;
    }
}

/// <summary>Names a place where things are sold.</summary>
public interface IPurchaseContextProvider
{
    string GetContext(string productId);
}

/// <summary>Sits on a popup, a sheet or a button that sells something.</summary>
public sealed class PurchaseContextProvider : SceneComponent, IPurchaseContextProvider
{
    /// <summary>Words in lower case with underscores between them.</summary>
    public string context = "";

    public string GetContext(string productId) => context;
}
