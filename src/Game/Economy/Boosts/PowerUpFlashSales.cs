namespace Varrow.Idle;

public sealed class PowerUpFlashSales : PowerUp
{
    /// <summary>How full the selling storages must be before a flash sale is offered, as a part of their capacity.</summary>
    public float threshold = 0.5f;

    public float Threshold => threshold;
}
