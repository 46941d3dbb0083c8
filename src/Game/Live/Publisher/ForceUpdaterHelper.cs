using Engine;
using Selvane.Sdk;

/// <summary>Tells the launcher whether this version of the game is too old.</summary>
public static class ForceUpdaterHelper
{
    /// <param name="isLate">Everything else is ready, so the player waits for nothing but this.</param>
    /// <param name="onAnswer">True if the player must get a newer one.</param>
    public static void Validate(Func<bool> isLate, Action<bool> onAnswer) => Answer(isLate, onAnswer).Forget();

    private static async Task Answer(Func<bool> isLate, Action<bool> onAnswer)
    {
        await MainThread.Until(static () => MeridelSDKRootObject.Instance is { Root: not null });
        onAnswer(await ForceAppUpdater.Validate(MeridelSDKRootObject.Instance!.Root!, isLate));
    }
}
