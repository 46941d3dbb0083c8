using Engine;
using Varrow;

namespace Services;

/// <summary>Nobody else reads what players think of the game: they get a word of thanks.</summary>
internal sealed class LocalReviews : IReviewService
{
    public Task<string?> RequestFlow() => Task.FromResult<string?>(null);

    public Task<string?> LaunchFlow()
    {
        TaskCompletionSource<string?> thanked = new();
        Device.Ask(T._("Help/Thank you"), T._("Help/Rated"), [T._("General/OK")], _ => thanked.SetResult(null));
        return thanked.Task;
    }
}
