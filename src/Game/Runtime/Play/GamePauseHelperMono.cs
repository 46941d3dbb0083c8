using Engine;

/// <summary>The ears of <see cref="GamePauseHelper"/>.</summary>
public sealed class GamePauseHelperMono : SceneComponent
{
    protected override void OnFocusChanged(bool focused) => GamePauseHelper.NotifyApplicationFocusChanged(focused);

    protected override void OnPaused() => GamePauseHelper.NotifyApplicationPauseChanged(true);

    protected override void OnResumed() => GamePauseHelper.NotifyApplicationPauseChanged(false);
}
