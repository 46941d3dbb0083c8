using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

[DeclaredOnly]
public sealed class PowerUpManager : AssetContent
{
    public PowerUp? VideoGold => null;

    public PowerUp? VideoSpeed => null;

    public PowerUp? VideoPower => null;

    public PowerUp? CostReducer => null;

    public PowerUp? VideoFlashSales => null;

    public PowerUp? AdFree => null;

    public PowerUp? VillageCoin => null;
}
