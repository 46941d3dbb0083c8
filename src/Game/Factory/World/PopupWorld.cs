using Varrow;
using Varrow.Idle;

public static class PopupWorld
{
    extension(Popup popup)
    {
        /// <summary>The one that the player sees.</summary>
        public World? World => World.Shown;
    }
}
