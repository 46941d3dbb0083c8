namespace KZRA.Core.MVC;

/// <summary>Knows the view that shows a piece of data in a certain place.</summary>
public interface IPresenter
{
    IView? GetView(object? model, object? locationParam);
}

/// <summary>Where something is shown.</summary>
public interface IPresentContext;

public interface IPresentContextProvider
{
    IPresentContext? GetContext(object? data);
}

/// <summary>Shows everything with the same view.</summary>
public sealed class DynamicPresenterWithView(View view) : IPresenter
{
    public IView GetView(object? model, object? locationParam) => view;
}
