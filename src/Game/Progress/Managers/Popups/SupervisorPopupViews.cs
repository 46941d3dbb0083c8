using KZRA.Core.MVC;

namespace SupervisorV2.Popups;

public sealed class SupervisorPopupDataView_v2 : View<SupervisorPopupData_v2>
{
    public Supervisor? Supervisor => Data?.Supervisor;

    public bool ShowNavigations => Data?.ShowNavigations ?? false;

    public bool ShouldShowPreview => Data?.ForcePreview ?? false;

    public SupervisorNavigation? SupervisorNavigation => Data?.SupervisorNavigation;

    protected override void Follow(SupervisorPopupData_v2 data) => Listen(data.OnSupervisorChanged, TriggerChanged_Dynamic);
}

/// <summary>The arrows that lead to the neighbours.</summary>
public sealed class SupervisorNavigationView : View<SupervisorNavigation>
{
    public bool CanNavigateNext => Data?.CanNavigateNext ?? false;

    public bool CanNavigatePrev => Data?.CanNavigatePrev ?? false;

    public void NavigateToNextSupervisor() => Data?.NavigateToNextSupervisor();

    public void NavigateToPrevSupervisor() => Data?.NavigateToPrevSupervisor();

    protected override void Follow(SupervisorNavigation data) => Listen(data.OnCurrentSupervisorChanged, TriggerChanged_Dynamic);
}
