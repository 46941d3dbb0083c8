using Engine;

namespace Brackwen.Updating;

/// <summary>Brings the engine's frames to the service.</summary>
public sealed class UpdateServiceMono : SceneComponent
{
    private UpdateService _service = null!;

    public bool AppPaused { get; private set; }

    public bool AppFocused { get; private set; } = true;

    internal static UpdateServiceMono Create(UpdateService service)
    {
        UpdateServiceMono host = new SceneObject(nameof(UpdateServiceMono)).Add<UpdateServiceMono>();
        host.Object.KeepAcrossScenes();
        host._service = service;
        return host;
    }

    protected override void OnUpdate() => Handle(UpdateType.Normal, FrameTime.Step, FrameTime.RealStep);

    protected override void OnLateUpdate() => Handle(UpdateType.Late, FrameTime.Step, FrameTime.RealStep);

    protected override void OnFixedUpdate() => Handle(UpdateType.Fixed, FrameTime.FixedStep, FrameTime.RealFixedStep);

    protected override void OnFocusChanged(bool focused)
    {
        AppFocused = focused;
        _service.RefreshActive();
    }

    protected override void OnPaused() => SetPaused(true);

    protected override void OnResumed() => SetPaused(false);

    private void SetPaused(bool paused)
    {
        AppPaused = paused;
        _service.RefreshActive();
    }

    private void Handle(UpdateType updateType, float step, float realStep)
    {
        _service.HandleUpdate(updateType, realtime: false, step);
        _service.HandleUpdate(updateType, realtime: true, realStep);
    }
}
