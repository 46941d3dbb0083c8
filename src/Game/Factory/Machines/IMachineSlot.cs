namespace Brackwen.MachineFeatureV2;

/// <summary>A place for a machine.</summary>
public interface IMachineSlot
{
    IMachineSlotAssociationModule AssociationModule { get; }
}
