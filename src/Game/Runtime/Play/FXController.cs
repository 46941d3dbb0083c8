using Engine;
using OstrelExtra;

[DeclaredOnly]
public sealed class FXController : SingletonMono<FXController>
{
    public void SpawnCashFX(Vector3 position, double value, Transform? parent) { }
}
