using Brackwen.StorageFeature;
using Brackwen.Updating;
using Varrow;

namespace Brackwen.ForestFeature;

// The steps that a forest takes with all other contents.
public sealed partial class Forest2
{
    private const string SelectedKey = "SelectedTreeKind", TreesKey = "trees", GroupsKey = "treeSlotGroups";

    /// <summary>Older versions saved it here that the player had opened the forest.</summary>
    [Reset] private bool _isActiveFromOldSave;

    protected override void DoReset()
    {
        base.DoReset();
        SelectedTreeKind = DefaultSelectedTreeKind;
        ResetTrees();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (treeSystem.World != World) throw new InvalidOperationException($"{this} needs a tree system of its own world.");
        UnlockSpendablesConsumer = unlockSpendableConfig.CreateConsumer(Context, []);
        parameters.ExternalRequestSetup();
        parameters.Prefix(parameters.Name, propertyOnly: false);
        foreach (int count in treeSlotCounts)
        {
            Forest2TreeSlotGroup group = new(_treeSlotGroups.Count, count);
            for (int i = 0; i < count; i++)
            {
                Forest2TreeSlot slot = new(this, group, _treeSlots.Count, i);
                _treeSlots.Add(slot);
                group.Add(slot);
            }
            _treeSlotGroups.Add(group);
        }
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        parameters.Activate(true);
    }

    protected override void DoResume()
    {
        base.DoResume();
        UpdateAverageParameters();
        UpdateSelectedTreeKindParameters();
        UpdateStages();
        Listen(unlockable.IsUnlocked, () => OnUnlockChanged.Invoke(this));
        Listen(World.OnPrestiged, OnPrestiged);
        Listen(UnlockSpendablesConsumer.OnSpendSuccess, () => SetUnlockForest(true));
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), Grow);
        if (preActive || _isActiveFromOldSave) SetUnlockForest(true);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        foreach (Listening toTree in _toTrees) toTree.End();
        _treeSlots.Clear();
        _treeSlotGroups.Clear();
        _trees.Clear();
    }

    protected override void DoSave(PersistentData data)
    {
        data.Set(SelectedKey, SelectedTreeKind?.ID);
        PersistentDataHelper.SaveList2(data, TreesKey, _trees);
        PersistentDataHelper.SaveList2(data, GroupsKey, _treeSlotGroups);
    }

    protected override void DoLoad(PersistentData data)
    {
        _isActiveFromOldSave = data.Get("isActive", preActive);
        SelectedTreeKind = treeSystem.FindStored(data.Get<string?>(SelectedKey), data.Get<string?>("SelectedTreeSpecies"))
            ?? DefaultSelectedTreeKind;
        PersistentDataHelper.LoadList2(data, TreesKey, _trees);
        PersistentDataHelper.LoadList2(data, GroupsKey, _treeSlotGroups);
    }

    private void Grow(float seconds)
    {
        foreach (Forest2Tree tree in _trees) tree.TryGrow(seconds);
    }

    private void OnPrestiged()
    {
        SetUnlockForest(preActive);
        foreach (IStorage2 storage in logStorages) storage.ClearAndDestroyPackages();
        ResetTrees();
        UpdateStages();
    }
}
