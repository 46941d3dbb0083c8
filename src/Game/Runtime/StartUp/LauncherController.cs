using Brackwen.AnalyticsFeature;
using Engine;

namespace Brackwen;

/// <summary>Brings the launcher's contents to life, which stay as long as the program.</summary>
public sealed class LauncherController : SceneComponent
{
    [Needed] public LauncherDomain domain = null!;

    [Needed] public LauncherServices services = null!;

    [Needed] public LauncherContentManager contentManager = null!;

    static LauncherController() => RunReset.Register(static () => Initialization = Task.CompletedTask);

    /// <summary>Done when the launcher's contents have begun. It may fail.</summary>
    public static Task Initialization { get; private set; } = Task.CompletedTask;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnEnabled()
    {
        MAXAnalyticsHelper.TrackEvent("app_open", new Dictionary<string, string>());
        Initialization = contentManager.InitializeAsync(domain, services);
    }

    protected override void OnDisabled() => contentManager.Terminate();
}
