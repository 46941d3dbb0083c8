using Varrow;
using Varrow.Idle;

/// <summary>A reward in a save file. Whom or what it is for is found again in its world.</summary>
public sealed class PersistentRewardValue : IDataPersistent
{
    private const string WorldKey = "WorldID", SupervisorKey = "SupervisorID", BlueprintKey = "BlueprintID", TreeKindKey = "TreeKindID",
        StatueKey = "VillageStatueID", ItemKey = "ItemID", AvatarKey = "AvatarID", ResourceKey = "ResourceID", TravelKey = "TimeTravelSeconds";

    private GivingRewardData _reward = new() { BlueprintPieceIndex = -1 };

    public PersistentRewardValue() { }

    public PersistentRewardValue(RewardValue reward) : this(reward.PreviewRewardData) { }

    public PersistentRewardValue(GivingRewardData reward) => _reward = reward;

    string IDataPersistent.Key => "";

    private World? World => _reward.Supervisor?.World ?? _reward.Blueprint?.World ?? _reward.TreeKind?.World ?? _reward.Item?.System.World;

    public GivingRewardData ToGivingReward() => _reward;

    public RewardValue ToRewardValue() => new(_reward);

    public void SavePersistentData(PersistentData data)
    {
        data.Set(nameof(_reward.Type), _reward.Type);
        data.Set(nameof(_reward.Amount), _reward.Amount);
        data.SetOrOmit(WorldKey, World?.ID, null);
        data.SetOrOmit(SupervisorKey, _reward.Supervisor?.ID, null);
        data.SetOrOmit(BlueprintKey, _reward.Blueprint?.ID, null);
        data.SetOrOmit(nameof(_reward.BlueprintPieceIndex), _reward.BlueprintPieceIndex, -1);
        data.SetOrOmit(TreeKindKey, _reward.TreeKind?.ID, null);
        data.SetOrOmit(StatueKey, _reward.VillageStatue?.GlobalContentId, null);
        data.SetOrOmit(ItemKey, _reward.Item?.ID, null);
        data.SetOrOmit(AvatarKey, _reward.Avatar?.GlobalContentId, null);
        data.SetOrOmit(ResourceKey, _reward.Resource?.GlobalContentId, null);
        data.SetOrOmit(TravelKey, _reward.TimeTravelData?.Config.bonus ?? 0, 0);
        data.SetOrOmit(nameof(_reward.Nails), _reward.Nails, 0);
        data.SetOrOmit(nameof(_reward.Paints), _reward.Paints, 0);
        data.SetOrOmit(nameof(_reward.AllowResourcesOverCapacity), _reward.AllowResourcesOverCapacity, false);
    }

    public void LoadPersistentData(PersistentData data)
    {
        World? world = Find(WorldKey, id => GameplayVariables.Instance.GetUniverse()?.worlds.Find(listed => listed.ID == id));
        _reward = new()
        {
            Type = data.Get<RewardType>(nameof(_reward.Type)),
            Amount = data.Get<double>(nameof(_reward.Amount)),
            Supervisor = Find(SupervisorKey, id => world?.GetAllSupervisors().FirstOrDefault(listed => listed.ID == id)),
            Blueprint = Find(BlueprintKey, id => world?.ConstructionManager?.Blueprints?.Blueprints.FirstOrDefault(listed => listed.ID == id)),
            BlueprintPieceIndex = data.Get(nameof(_reward.BlueprintPieceIndex), -1),
            TreeKind = Find(TreeKindKey, id => world?.Compositions?.TreeSystem.TreeKinds.FirstOrDefault(listed => listed.ID == id)),
            VillageStatue = Find(StatueKey, static id => GameplayStatics.GameDomain?.GetAssetContent<VillageStatueVisual>(id)),
            Item = Find(ItemKey, id => world?.ContentReferencing?.ItemSystem?.GetItem(id)),
            Avatar = Find(AvatarKey, static id => GameplayStatics.GameDomain?.GetAssetContent<UserAvatarCSO>(id)),
            Resource = Find(ResourceKey, static id => GameplayStatics.GameDomain?.GetAssetContent<Brackwen.AssetResource_Abstract>(id)),
            TimeTravelData = data.Get<double>(TravelKey) is > 0 and var seconds ? new(new() { bonus = seconds }) : null,
            Nails = data.Get<double>(nameof(_reward.Nails)),
            Paints = data.Get<double>(nameof(_reward.Paints)),
            AllowResourcesOverCapacity = data.Get<bool>(nameof(_reward.AllowResourcesOverCapacity)),
        };

        T? Find<T>(string key, Func<string, T?> find) where T : class => data.Get<string?>(key) is { Length: > 0 } id ? find(id) : null;
    }
}
