using Engine;
using Varrow;

/// <summary>Shows how finely the program draws, and takes another wish.</summary>
public sealed class QualityControl : ADataProvider
{
    public string CurrentLevel => Device.DrawingQuality;

    /// <param name="level">auto, low or high. It holds from the next start on.</param>
    public void SetLevel(string level)
    {
        Device.DrawingQuality = level;
        TriggerChangedAll();
    }
}
