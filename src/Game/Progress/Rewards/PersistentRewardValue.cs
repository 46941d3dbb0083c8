using BrackwenTreeSystem;
using GameFrameworkV1;
using Items;
using Varrow;
using Varrow.Idle;

/// <summary>A reward in a save file. Whom or what it is for is found again in its world.</summary>
public sealed class PersistentRewardValue : IDataPersistent
{
    private const string WorldKey = "WorldID", SupervisorKey = "SupervisorID", BlueprintKey = "BlueprintID", TreeKindKey = "TreeKindID", ItemKey = "ItemID",
        StatueKey = "VillageStatueID", TravelKey = "TimeTravelSeconds", ContentKey = "TargetID";

    private GivingRewardData _reward = new() { BlueprintPieceIndex = -1 };

    public PersistentRewardValue() { }

    public PersistentRewardValue(RewardValue reward) : this(reward.PreviewRewardData) { }

    public PersistentRewardValue(GivingRewardData reward) => _reward = reward;

    string IDataPersistent.Key => "";

    /// <summary>Nothing is kept under the key if there are none.</summary>
    public static void SaveList(PersistentData data, string key, IReadOnlyCollection<RewardValue> rewards)
    {
        data.Remove(key);
        if (rewards.Count > 0) PersistentDataHelper.SaveList(data, key, rewards.Select(static reward => new PersistentRewardValue(reward)));
    }

    public static IEnumerable<RewardValue> LoadList(PersistentData data, string key)
    {
        foreach (PersistentData record in PersistentDataHelper.ReadList(data, key) ?? [])
        {
            PersistentRewardValue saved = new();
            saved.LoadPersistentData(record);
            yield return saved.ToRewardValue();
        }
    }

    public GivingRewardData ToGivingReward() => _reward;

    public RewardValue ToRewardValue() => new(_reward);

    public void SavePersistentData(PersistentData data)
    {
        data.Set(nameof(_reward.Type), _reward.Type);
        data.Set(nameof(_reward.Amount), _reward.Amount);
        data.SetOrOmit(WorldKey, _reward.Target?.World?.ID, null);
        // Some have an id of their own in their world.
        (string key, string? id) = _reward.Target switch
        {
            Supervisor manager => (SupervisorKey, manager.ID),
            Blueprint plan => (BlueprintKey, plan.ID),
            TreeKind kind => (TreeKindKey, kind.ID),
            Item item => (ItemKey, item.ID),
            VillageStatueVisual statue => (StatueKey, statue.GlobalContentId),
            var other => (ContentKey, (other as AssetContent)?.GlobalContentId),
        };
        data.SetOrOmit(key, id, null);
        data.SetOrOmit(TravelKey, _reward.TimeTravelData?.Config.bonus ?? 0, 0);
        data.SetOrOmit(nameof(_reward.BlueprintPieceIndex), _reward.BlueprintPieceIndex, -1);
        data.SetOrOmit(nameof(_reward.Nails), _reward.Nails, 0);
        data.SetOrOmit(nameof(_reward.Paints), _reward.Paints, 0);
        data.SetOrOmit(nameof(_reward.AllowResourcesOverCapacity), _reward.AllowResourcesOverCapacity, false);
    }

    public void LoadPersistentData(PersistentData data)
    {
        World? world = Find(WorldKey, id => Universe.Instance?.worlds.Find(listed => listed.ID == id));
        _reward = new()
        {
            Type = data.Get<RewardType>(nameof(_reward.Type)),
            Amount = data.Get<double>(nameof(_reward.Amount)),
            Target = Find<IRewardTarget>(SupervisorKey, id => world?.GetAllSupervisors().FirstOrDefault(listed => listed.ID == id))
                ?? Find<IRewardTarget>(BlueprintKey, id => world?.ConstructionManager?.Blueprints.Blueprints.FirstOrDefault(listed => listed.ID == id))
                ?? Find<IRewardTarget>(TreeKindKey, id => world?.Compositions.TreeSystem.TreeKinds.FirstOrDefault(listed => listed.ID == id))
                ?? Find<IRewardTarget>(ItemKey, id => world?.ContentReferencing.ItemSystem?.GetItem(id))
                ?? Find(StatueKey, FindContent) ?? Find(ContentKey, FindContent)
                ?? (data.Get<double>(TravelKey) is > 0 and var seconds ? new TimeTravelData(new() { bonus = seconds }) : null),
            BlueprintPieceIndex = data.Get(nameof(_reward.BlueprintPieceIndex), -1),
            Nails = data.Get<double>(nameof(_reward.Nails)),
            Paints = data.Get<double>(nameof(_reward.Paints)),
            AllowResourcesOverCapacity = data.Get<bool>(nameof(_reward.AllowResourcesOverCapacity)),
        };

        T? Find<T>(string key, Func<string, T?> find) where T : class => data.Get<string?>(key) is { Length: > 0 } id ? find(id) : null;

        static IRewardTarget? FindContent(string id) => GameplayStatics.GameDomain?.GetAssetContent<IRewardTarget>(id);
    }
}
