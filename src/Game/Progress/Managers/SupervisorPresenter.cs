using Engine;
using KZRA.Core.MVC;
using SupervisorV2.Views;

namespace SupervisorV2;

/// <summary>Where a manager is shown.</summary>
public enum SupervisorPresentContextType
{
    None = 0,
    MainView_OnWorldSpace = 10,
    PortraitView_OnSupervisorList = 20,
    PortraitAndDetailView_OnSupervisorList = 21,
    MainView_OnSupervisorPopup = 40,
    PreviewView_OnSupervisorPopup = 50,
    PortraitView_OnSheet = 60,
}

public sealed class SupervisorPresenterConfig
{
    public List<ContextViewPairEntry> contextViewPairs = [];

    public SupervisorView_v2? GetViewByContextType(SupervisorPresentContextType contextType)
    {
        if (contextViewPairs.Find(pair => pair.contextType == contextType) is { } pair) return pair.view;
        Log.Error("SupervisorPresenterConfig: Failed to GetViewByContextType. No view config!");
        return null;
    }

    public sealed class ContextViewPairEntry
    {
        public SupervisorPresentContextType contextType;
        [Needed] public SupervisorView_v2 view = null!;
    }
}

public sealed class SupervisorPresenter(SupervisorPresenterConfig config) : IPresenter
{
    public IView? GetView(object? model, object? locationParam)
    {
        if (locationParam is SupervisorPresentContext context) return config.GetViewByContextType(context.ContextType);
        Log.Error("Failed to GetView(). context is not SupervisorPresentContext");
        return null;
    }
}

public sealed record SupervisorPresentContext(SupervisorPresentContextType ContextType) : IPresentContext;

/// <summary>What makes a popup look special.</summary>
public interface IPopupCustomizeConfig;
