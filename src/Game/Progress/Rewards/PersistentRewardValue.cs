using Varrow;
using Varrow.Idle;

/// <summary>A reward in a save file. Whom or what it is for is found again in its world.</summary>
public sealed class PersistentRewardValue : IDataPersistent
{
    private const string WorldKey = "WorldID", SupervisorKey = "SupervisorID";

    private RewardValue _reward = new();

    public PersistentRewardValue() { }

    public PersistentRewardValue(RewardValue reward) => _reward = reward;

    string IDataPersistent.Key => "";

    public RewardValue ToRewardValue() => _reward;

    public void SavePersistentData(PersistentData data)
    {
        data.Set(nameof(RewardValue.Type), _reward.type);
        data.Set(nameof(RewardValue.Amount), _reward.Amount);
        data.SetOrOmit(WorldKey, _reward.supervisor?.World?.ID, null);
        data.SetOrOmit(SupervisorKey, _reward.supervisor?.ID, null);
    }

    public void LoadPersistentData(PersistentData data)
    {
        World? world = data.Get<string?>(WorldKey) is { } id
            ? GameplayVariables.Instance.GetUniverse()?.worlds.Find(listed => listed.ID == id)
            : null;
        string? supervisor = data.Get<string?>(SupervisorKey);
        _reward = new(data.Get<RewardType>(nameof(RewardValue.Type)), data.Get<double>(nameof(RewardValue.Amount)),
            supervisor == null ? null : world?.GetAllSupervisors().FirstOrDefault(listed => listed.ID == supervisor));
    }
}
