namespace KZRA.Core.MVC;

/// <summary>Shows one piece of data at a time, from set-up to tear-down.</summary>
public interface IView
{
    bool HasBeenSetup { get; }

    /// <summary>Data of the wrong type counts as none.</summary>
    void SetupGeneric(object? data);

    void TearDown();
}

public interface IView<T> : IView
{
    T? Data { get; }
    void Setup(T? data);
}

public interface IViewWithSetupCallbacks
{
    /// <summary>Raised when the view shows its data.</summary>
    event Action<IViewWithSetupCallbacks>? OnViewSetup;

    /// <summary>The view is about to let its data go, but still has it.</summary>
    event Action<IViewWithSetupCallbacks>? OnViewTeardown;
}

/// <summary>Marks views that find their data themselves: nobody hands them any.</summary>
public interface IViewWithExternalBinding;
