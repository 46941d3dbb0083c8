using Engine;
using KZRA.Core.MVC;
using OstrelExtra;

/// <summary>Celebrates somebody whom the player has just hired, far from the yard.</summary>
public sealed class SupervisorHiredScreen : SingletonMono<SupervisorHiredScreen>
{
    [Needed] public View<Supervisor> view = null!;
    [Needed] public ChestStage stage = null!;

    /// <summary>Shown while the manager is greeted, and hidden otherwise.</summary>
    [Needed] public SceneObject night = null!, screen = null!;

    public void Show(Supervisor hired)
    {
        night.Active = screen.Active = true;
        view.Setup(hired);
        stage.Cheer([hired]);
    }

    public void Close()
    {
        stage.Clear();
        view.TearDown();
        night.Active = screen.Active = false;
    }
}
