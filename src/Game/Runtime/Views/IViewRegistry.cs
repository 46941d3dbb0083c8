using KZRA.Core.MVC;

namespace Brackwen.ViewRegistryFeature;

/// <summary>Knows the views that show something in one part of the scene.</summary>
public interface IViewRegistry
{
    event Action<IViewRegistry>? OnViewListChanged;

    IReadOnlyList<IView> Views { get; }

    /// <summary>Each view is in the list once.</summary>
    void AddView(IView view);
    void RemoveView(IView view);
}
