using Engine;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

public static class OrderSystemUtils
{
    /// <summary>The one that suits the way in which the player orders.</summary>
    [DeclaredOnly]
    public static void OpenOrdersPopup(World world) { }
}
