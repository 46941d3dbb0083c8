using Engine;
using Varrow;

[DeclaredOnly]
public sealed class WorldTransitionPopupController : AbstractPopupController
{
    public static WorldTransitionPopupController? Instance => null;
}
