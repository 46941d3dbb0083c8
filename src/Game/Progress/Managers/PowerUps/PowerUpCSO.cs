using Engine;
using OstrelExtra.Composition;

namespace PowerUp_2024;

[DeclaredOnly]
public sealed class PowerUpCSO : ComposedSO
{
    public PowerUpPlayerCSO? PowerUpPlayer => null;
}
