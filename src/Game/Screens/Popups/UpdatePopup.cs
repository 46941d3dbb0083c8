using Engine;
using Varrow;

[DeclaredOnly]
public sealed class UpdatePopup : Popup
{
    public sealed class Data
    {
        /// <summary>The player goes on with the old version.</summary>
        public Action? onBypass;
    }
}
