namespace Varrow;

public sealed partial class Inventory
{
    public sealed class SubscriptionPeriod
    {
        /// <summary>How long the player can try it for nothing; 0:00:00 for not at all.</summary>
        public TimeSpanPicker freeTrial = new();

        /// <summary>The time from one payment to the next.</summary>
        public TimeSpanPicker period = new();
    }
}
