using Engine;
using Varrow;

[DeclaredOnly]
public sealed class ConnectionPopup : Popup
{
    public sealed class Data
    {
        public Action? retry;
    }
}
