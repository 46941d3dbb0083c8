using Engine;
using Varrow;

/// <summary>The popups that tell what was earned while the player was away.</summary>
[DeclaredOnly]
public sealed class OfflinePopupController : AbstractPopupController
{
    public static OfflinePopupController? Instance => null;
}
