using Engine;

/// <summary>Asks for houses whose doors are open.</summary>
public sealed class Mission2OperatorVillage : AMission2MirroringOperator
{
    [Needed] public VillageManager village = null!;

    public override double GetCurrentValue() => village.OpenHouses.Count();

    protected override void Listen() => Listen(village.OnBuildingUnlockChanged, UpdateValueAsTargetValue);
}
