using Engine;

namespace Varrow;

/// <summary>Where the game comes from and players rate it. Both steps answer the name of what went wrong, or null.</summary>
public interface IReviewService
{
    Task<string?> RequestFlow();

    /// <summary>Over when the player is back, whether they rated it or not.</summary>
    Task<string?> LaunchFlow();
}

/// <summary>Lets the player rate the game without leaving it.</summary>
public static class ReviewHelper
{
    [field: RunState] public static IReviewService? Service { get; set; }

    /// <param name="callback">Told whether it was possible; not called if the player never got to see it.</param>
    public static void ShowSystemReview(Action<bool>? callback) => DoShow(callback).Forget();

    private static async Task DoShow(Action<bool>? callback)
    {
        if (await (Service?.RequestFlow() ?? Task.FromResult<string?>("NoService")) is { } refusal)
        {
            Logger.Error(nameof(ReviewHelper), "Failed to request flow: {0}", refusal);
            callback?.Invoke(false);
        }
        else if (await Service!.LaunchFlow() is { } failure) Logger.Error(nameof(ReviewHelper), "Failed to launch flow: {0}", failure);
        else callback?.Invoke(true);
    }
}
