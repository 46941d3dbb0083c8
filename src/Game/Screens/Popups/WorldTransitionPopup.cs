/*
 * Showing starts a task nobody awaits, which waits for the transition, a short delay and the main
 * camera in turn, then dismisses.
 */
using Engine;
using Varrow;

/// <summary>Hides how one world takes the place of another. It closes by itself.</summary>
public sealed class WorldTransitionPopup : MVCViewPopup<WorldTransitionDisplayData>
{
    private const float CloseDelay = 0.5f;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Transform.LocalScale = Vector3.One;
        CloseWhenFinished(ViewData).Forget();
    }

    private async Task CloseWhenFinished(WorldTransitionDisplayData? data)
    {
        // Without data this compares null with false, which is true, so a missing transition
        // counts as finished.
        await MainThread.Until(() => data?.IsTransitionFinished() != false);
        await MainThread.Seconds(CloseDelay);
        await MainThread.Until(static () => SceneCamera.IsMainShown);
        // The popup may have been destroyed during the waits.
        if (this.Exists()) Dismiss(true);
    }
}
