using Engine;
using Items;
using KZRA.Core.CallbackLists;

namespace CharacterXItem;

/// <summary>Shows what is worn at one place of a character.</summary>
public abstract class BaseEquipmentItemSpawner : SceneComponent
{
    private readonly Listening _listening = new();

    /// <summary>Something else is seen there, or nothing any more.</summary>
    public CallbackList<BaseEquipmentItemSpawner> SpawnedEvent { get; set; } = new();

    public abstract EquipmentSlotType SlotType { get; }

    protected CharacterXItemVisual Visual { get; private set; } = null!;

    public void Setup(IEquipmentSlot slot, CharacterXItemVisual visual)
    {
        Visual = visual;
        _listening.Begin(slot.AttachEvent, () => Refresh(slot));
        _listening.Begin(slot.DetachEvent, () => Refresh(slot));
        Refresh(slot);
    }

    public void TearDown()
    {
        _listening.End();
        Remove();
    }

    /// <summary>What is to be seen, if anything.</summary>
    protected abstract ItemVisual? Choose(IEquipmentSlot slot);

    protected abstract void Spawn(ItemVisual template);

    protected abstract void Remove();

    private void Refresh(IEquipmentSlot slot)
    {
        Remove();
        if (Choose(slot) is { } template) Spawn(template);
        SpawnedEvent.Invoke(this);
    }
}

/// <summary>Hangs a thing on the joints that it has in common with the character, so that it moves along.</summary>
public sealed class EquipmentSpawner : BaseEquipmentItemSpawner
{
    public EquipmentSlotType slotType;

    /// <summary>Things that are worn on the other side are shown by another one.</summary>
    public EquipmentSide equipmentSide;

    private readonly List<SceneObject> _parts = [];

    public override EquipmentSlotType SlotType => slotType;

    protected override ItemVisual? Choose(IEquipmentSlot slot)
    {
        if (slot.Item is { } item) return slot.GetEquipmentSide(item) == equipmentSide ? item.ItemPrefab : null;
        return slot.DefaultEquipmentSide == equipmentSide ? slot.DefaultItemPrefab : null;
    }

    protected override void Spawn(ItemVisual template) => Hang(template.Clone(Object).Object, Visual.Avatar!.Object);

    protected override void Remove()
    {
        foreach (SceneObject part in _parts)
            if (part.Exists()) part.DestroyNow();
        _parts.Clear();
    }

    private void Hang(SceneObject part, SceneObject joint)
    {
        foreach (Transform inner in part.Transform.Children.ToArray())
            if (joint.Find(inner.Name) is { } innerJoint) Hang(inner.Object, innerJoint);
        part.Transform.SetParent(joint.Transform, keepWorldPlace: false);
        (part.Transform.LocalPosition, part.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        _parts.Add(part);
    }
}

/// <summary>Shows the friend who walks along.</summary>
public sealed class CompanionVisualSpawner : BaseEquipmentItemSpawner
{
    /// <summary>What it does while nobody walks.</summary>
    public string usualState = "idle";

    public override EquipmentSlotType SlotType => EquipmentSlotType.Companion;

    public CompanionVisual? CompanionVisual { get; private set; }

    protected override ItemVisual? Choose(IEquipmentSlot slot) => slot.Item?.ItemPrefab;

    protected override void Spawn(ItemVisual template)
    {
        CompanionVisual = template.Clone(Object).Object.GetInChildren<CompanionVisual>(includeInactive: true);
        CompanionVisual?.PlayAnim(usualState);
    }

    protected override void Remove()
    {
        if (CompanionVisual.Exists()) CompanionVisual.Object.DestroyNow();
        CompanionVisual = null;
    }
}
