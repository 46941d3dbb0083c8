using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Something for sale. Split tests count who sees it and who buys it.</summary>
public interface ISplitTestEventTrigger
{
    CallbackList OnShown { get; }

    /// <summary>The store has confirmed a purchase; with what reports say about it.</summary>
    CallbackList<Inventory.Product, IReadOnlyDictionary<string, string>> OnPurchaseValidated { get; }
}
