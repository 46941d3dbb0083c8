using Engine;
using GameFrameworkV1;
using SupervisorV2;

/// <summary>A manager: someone whom the player wins by cards, and who makes one part of the business better.</summary>
[DeclaredOnly]
public class Supervisor : AssetContent
{
    public string ID => "";

    public SupervisorGrowthModule? GrowthModule => null;

    public SupervisorMetaModule? MetaModule => null;
}
