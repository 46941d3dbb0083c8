using Engine;

namespace Varrow.Idle;

[DeclaredOnly]
public sealed class MicroBoosts
{
    public event Action<MicroBoost>? BoostActivated { add { } remove { } }

    public MicroBoost? NextBoost => null;

    public MicroBoost? LastBoost => null;

    public MicroBoost? FinalBoost => null;
}
