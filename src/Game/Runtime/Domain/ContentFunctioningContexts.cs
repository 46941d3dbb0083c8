using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen;

public static class ContentFunctioningContexts
{
    /// <summary>Where contents of that context are; in the launcher there are no worlds yet.</summary>
    public static (Universe? Universe, World? World) Place(this IContentFunctioningContext? context) => context switch
    {
        LauncherContentFunctioningContext => (null, null),
        GameContentFunctioningContext game => (game.Universe, game.World),
        _ => throw new NotSupportedException(
            $"{nameof(context)} must be of type {nameof(GameContentFunctioningContext)} or {nameof(LauncherContentFunctioningContext)}"),
    };
}
