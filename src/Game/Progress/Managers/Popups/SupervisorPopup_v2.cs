using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

namespace SupervisorV2.Popups;

/// <summary>One manager, seen up close.</summary>
public class SupervisorPopup_v2 : MVCViewPopup<SupervisorPopupData_v2>
{
    protected override object? Example =>
        World.Shown?.SupervisorManager.AllSupervisors.FirstOrDefault() is { } first
            ? new SupervisorPopupData_v2(first, showNavigations: true, preview: false) : null;
}

/// <summary>Whom the popup shows. The arrows exchange the manager.</summary>
public sealed class SupervisorPopupData_v2
{
    public SupervisorPopupData_v2(Supervisor supervisor, bool showNavigations, bool preview)
    {
        (Supervisor, ShowNavigations, ForcePreview) = (supervisor, showNavigations, preview);
        SupervisorNavigationContext context = GameplayVariables.Instance.GetCurrentCameraMode() == CameraMode.Village
            ? SupervisorNavigationContext.Village
            : SupervisorNavigationContext.Default;
        SupervisorNavigation = new(supervisor, supervisor.World.SupervisorManager.GetSupervisorNavigationSet(supervisor, context));
        SupervisorNavigation.OnCurrentSupervisorChanged += OnNavigated;
    }

    public CallbackList<SupervisorPopupData_v2> OnSupervisorChanged { get; set; } = new();

    public Supervisor Supervisor { get; private set; }

    public bool ShowNavigations { get; }

    /// <summary>The manager can only be looked at: nothing can be bought.</summary>
    public bool ForcePreview { get; }

    public SupervisorNavigation SupervisorNavigation { get; }

    public void SetSupervisor(Supervisor sup)
    {
        Supervisor = sup;
        OnSupervisorChanged.Invoke(this);
    }

    private void OnNavigated(SupervisorNavigation navigation) => SetSupervisor(navigation.CurrentSupervisor);
}

/// <summary>The way to the neighbours of a manager, if there are any.</summary>
public sealed class SupervisorNavigation
{
    private readonly SupervisorNavigationSet? _navigationSet;
    private Supervisor? _prevSupervisor, _nextSupervisor;

    public SupervisorNavigation(Supervisor initialSupervisor, SupervisorNavigationSet? navSet)
    {
        _navigationSet = navSet;
        CurrentSupervisor = initialSupervisor;
        SetCurrentSupervisor(initialSupervisor);
    }

    public CallbackList<SupervisorNavigation> OnCurrentSupervisorChanged { get; set; } = new();

    public Supervisor CurrentSupervisor { get; private set; }

    public bool CanNavigatePrev => _prevSupervisor != null;

    public bool CanNavigateNext => _nextSupervisor != null;

    public void SetCurrentSupervisor(Supervisor supervisor)
    {
        CurrentSupervisor = supervisor;
        _prevSupervisor = _navigationSet?.GetPrevSupervisor(supervisor);
        _nextSupervisor = _navigationSet?.GetNextSupervisor(supervisor);
        OnCurrentSupervisorChanged.Invoke(this);
    }

    public void NavigateToNextSupervisor()
    {
        if (_nextSupervisor != null) SetCurrentSupervisor(_nextSupervisor);
    }

    public void NavigateToPrevSupervisor()
    {
        if (_prevSupervisor != null) SetCurrentSupervisor(_prevSupervisor);
    }
}

/// <summary>Authored: what opens for a manager, and how it is coloured.</summary>
public sealed class SupervisorPopupsConfig
{
    public IPopupCustomizeConfig? popupCustomizeConfig;
    public SupervisorPopup_v2? supervisorPopupPrefab;

    public IPopupCustomizeConfig? PopupCustomizeConfig => popupCustomizeConfig;

    public SupervisorPopup_v2? SupervisorPopupPrefab => supervisorPopupPrefab;
}
