using Engine;

namespace Brackwen.MachineFeatureV2;

/// <summary>One look of a machine.</summary>
[DeclaredOnly]
public sealed class MachineSkin
{
    public int SkinIndex => 0;
    public Sprite? Icon => null;
    public Sprite? BigIcon => null;
}
