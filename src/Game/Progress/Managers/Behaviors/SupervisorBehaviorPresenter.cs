using Engine;
using KZRA.Core.MVC;

namespace SupervisorV2;

public enum SupervisorBehaviorPresentContextType
{
    None = 0,
    DetailPanel_OnSupervisorPopup = 10,
    CompactDetail_OnSupervisorPortraitView = 20,
    BehaviorDisplay_OnSupervisorSpace = 30,
}

public sealed record SupervisorBehaviorPresentContext(SupervisorBehaviorPresentContextType ContextType) : IPresentContext;

/// <summary>Several behaviours can look the same.</summary>
public sealed class SupervisorBehaviorDisplayConfig : AuthoredAsset
{
    public SupervisorBehaviorPresenter? behaviorPresenter;

    public SupervisorBehaviorPresenter? BehaviorPresenter => behaviorPresenter;
}

/// <summary>What shows a behaviour in each place; nothing, where a view is left out.</summary>
public sealed class SupervisorBehaviorPresenter : IPresenter
{
    public View? popupDetailView, portraitView, worldSpaceView;

    public IView? GetView(object? model, object? locationParam)
    {
        if (locationParam is not SupervisorBehaviorPresentContext context)
        {
            Log.Error("Failed to GetView(). context is not SupervisorBahaviorPresentContext");
            return null;
        }
        switch (context.ContextType)
        {
            case SupervisorBehaviorPresentContextType.DetailPanel_OnSupervisorPopup: return popupDetailView;
            case SupervisorBehaviorPresentContextType.CompactDetail_OnSupervisorPortraitView: return portraitView;
            case SupervisorBehaviorPresentContextType.BehaviorDisplay_OnSupervisorSpace: return worldSpaceView;
            default:
                Log.Error($"Failed to GetView(). context {context.ContextType} is not associated with any view");
                return null;
        }
    }
}
