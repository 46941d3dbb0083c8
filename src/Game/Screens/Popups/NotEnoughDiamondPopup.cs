using Engine;
using Varrow;

[DeclaredOnly]
public sealed class NotEnoughDiamondPopup : Popup
{
    public static void OpenPopup() { }
}
