using Engine;
using Varrow;

[DeclaredOnly]
public sealed class SmallStarterPackPopup : Popup
{
    public sealed class Data
    {
        public bool autoClaim;
    }
}
