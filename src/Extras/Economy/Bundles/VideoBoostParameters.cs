namespace Varrow.Idle;

/// <summary>What the player has won by watching videos. Each boost is a multiplier, read by its key.</summary>
public sealed class VideoBoostParameters : Parameters
{
    public VideoBoostParameters()
    {
        IParameter speed = Boost("VideoSpeed");
        Add(new DivEvaluator("InversedVideoSpeed", Constant("_ONE_", 1), speed));
        Boost("VideoPower");
        Boost("VideoGold");
        Boost("VideoVillageCoin");
        Boost("VideoOrder");
        Boost("VideoFlashSales");
        Boost("VideoCostReduce");
    }

    private AdaptProductEvaluator Boost(string key) => Add(new AdaptProductEvaluator(key));
}
