using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace Brackwen.ViewRegistryFeature;

/// <summary>Knows the views that show something in one part of the scene.</summary>
public interface IViewRegistry
{
    CallbackList<IViewRegistry> OnViewListChanged { get; set; }

    IReadOnlyList<IView> Views { get; }

    /// <summary>Adds a view. It is in the list only once.</summary>
    void AddView(IView view);
    void RemoveView(IView view);
}
