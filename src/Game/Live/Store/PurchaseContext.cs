using Engine;
using Varrow.Idle;

namespace Varrow;

/// <summary>Where the player was when a purchase began, for reports.</summary>
public sealed class PurchaseContext
{
    public const string Unknown = "UNKNOWN";

    public string? Current { get; private set; } = Unknown;

    /// <summary>The name of the nearest place around the seller. Null if none has a name.</summary>
    public static string? At(SceneComponent seller, string productId) => seller.GetInParents<IPurchaseContextProvider>()?.GetContext(productId);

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

    /// <summary>Such as "winter_market" for "Winter Market".</summary>
    public static string ConvertToSnakeCase(string text)
    {
        string snake = string.Concat(text.Where(static letter => letter != ' ').Select(static letter => char.IsUpper(letter) ? $"_{letter}" : $"{letter}"))
            .ToLowerInvariant();
        return snake.StartsWith('_') ? snake[1..] : snake;
    }
}

/// <summary>Sits on the shop, or on what else is there in each world for events, too.</summary>
public sealed class PurchaseContextProvider_Shop : SceneComponent, IPurchaseContextProvider
{
    /// <summary>What it is called in the main world; and elsewhere, in front of the world's name.</summary>
    public string context = "main_shop", eventContext = "event_shop_";

    public string GetContext(string productId) => World.Shown is { IsMainWorld: false } world
        ? eventContext + PurchaseContextProvider.ConvertToSnakeCase(world.DebugName) : context;
}
