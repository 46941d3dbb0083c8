using Engine;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

/// <summary>
/// How far the player is with a mission that a set shows. It is accepted, completed, then claimed, and never goes back; to be
/// repeated, a mission gets a new record.
/// </summary>
public sealed class Mission2Data : SavedRecord, IDataPersistent
{
    private const string IndexKey = "index";

    private bool _isClaiming;

    public Mission2Data(string id, Mission2 mission)
    {
        (ID, Mission) = (id, mission);
        mission.RegisterData(this);
        mission.InitializeData(this);
    }

    public CallbackList<Mission2Data> OnValueChanged { get; set; } = new();
    public CallbackList<Mission2Data> OnAccepted { get; set; } = new();
    public CallbackList<Mission2Data> OnCompleted { get; set; } = new();
    public CallbackList<Mission2Data> OnBeforeClaim { get; set; } = new();
    public CallbackList<Mission2Data> OnClaimed { get; set; } = new();

    /// <summary>Raised when the goal has become another.</summary>
    public CallbackList<Mission2Data> OnMetaChanged { get; set; } = new();

    public string ID { get; }
    public Mission2 Mission { get; }

    /// <summary>Before this is true, values change without telling anybody.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>The value at which the player began: progress counts from there.</summary>
    [field: Saved("InitialValue")] public double InitialValue { get; private set; }

    [field: Saved("CurrentValue")] public double CurrentValue { get; private set; }
    [field: Saved("TargetValue")] public double TargetValue { get; private set; }

    /// <summary>What parts of the mission remember with it.</summary>
    public Dictionary<string, object?> ExtraDatas { get; } = [];

    [field: Saved("IsAccepted")] public bool IsAccepted { get; private set; }
    [field: Saved("IsCompleted")] public bool IsCompleted { get; private set; }
    [field: Saved("IsClaimed")] public bool IsClaimed { get; private set; }

    /// <summary>The reward waits.</summary>
    public bool IsClaimable => IsCompleted && !IsClaimed;

    /// <summary>The mission's place in the order of its set, or -1.</summary>
    public int Index
    {
        get => ExtraDatas.GetValueOrDefault(IndexKey) is int index ? index : -1;
        internal set => ExtraDatas[IndexKey] = value;
    }

    string IDataPersistent.Key => ID;

    public string GetDescription() => Mission.GetDescription(this);

    public void SetInitialValue(double value)
    {
        InitialValue = value;
        TellValue();
    }

    public void SetTargetValue(double value)
    {
        TargetValue = value;
        TellValue();
    }

    public void SetCurrentValue(double value)
    {
        CurrentValue = value;
        TellValue();
    }

    public void SetInitialized(bool isInitialized)
    {
        IsInitialized = isInitialized;
        TellValue();
    }

    public void CheckComplete()
    {
        if (!IsCompleted && Mission.IsCompletable(this)) Complete();
    }

    public void Accept()
    {
        IsAccepted = true;
        OnAccepted.Invoke(this);
    }

    public void Complete()
    {
        IsCompleted = true;
        OnCompleted.Invoke(this);
    }

    /// <summary>Ends it without a reward.</summary>
    public void Claim()
    {
        OnBeforeClaim.Invoke(this);
        FinishClaim();
    }

    /// <summary>Pays, once. What it pays may complete other missions, and so lead back here.</summary>
    /// <param name="world">Gets the rewards; null for the one that they name.</param>
    /// <returns>False if there was nothing to claim.</returns>
    public bool TryClaim(World? world, Action<World, IComposedReward, GivenRewardData>? onRewardGiven = null)
    {
        if (!IsClaimable || _isClaiming) return false;
        _isClaiming = true;
        bool isPaid = false;
        try
        {
            OnBeforeClaim.Invoke(this);
            Mission.Rewards.GiveRewards(world, (receiver, reward, given) =>
            {
                isPaid = true;
                onRewardGiven?.Invoke(receiver, reward, given);
            });
        }
        catch (Exception failure) when (isPaid)
        {
            // The player has something, and must not get it twice.
            Log.Error($"{ID} ({Mission}) was not paid in full: {failure}", Mission);
        }
        finally
        {
            _isClaiming = false;
        }
        FinishClaim();
        return true;
    }

    public void InvokeMetaChanged() => OnMetaChanged.Invoke(this);

    /// <summary>To be called when the record has left its set.</summary>
    public void Dispose() => Mission.UnregisterData(this);

    public override void SavePersistentData(PersistentData data)
    {
        base.SavePersistentData(data);
        data.Set("ID", ID);
        data.Set("MissionID", Mission.ID);
        PersistentData extras = new();
        foreach ((string key, object? value) in ExtraDatas) extras.Set(key, value);
        data.Set("ExtraDatas", extras);
    }

    /// <summary>Takes the place of what the operator has set; nobody hears of it.</summary>
    public override void LoadPersistentData(PersistentData data)
    {
        base.LoadPersistentData(data);
        if (data.Get<string?>("ID") is var id && id != ID) Logger.Error<Mission2Data>("Mission id mismatch {0} >< {1} ({2})", ID, id, Mission);
        if (data.Get<string?>("MissionID") is var missionId && missionId != Mission.ID)
            Logger.Error<Mission2Data>("Mission config id mismatch {0} >< {1} ({2})", Mission.ID, missionId, Mission);
        ExtraDatas.Clear();
        foreach ((string key, object? value) in data.Get<PersistentData?>("ExtraDatas") ?? []) ExtraDatas[key] = value;
    }

    private void TellValue()
    {
        if (!IsInitialized) return;
        OnValueChanged.Invoke(this);
        CheckComplete();
    }

    private void FinishClaim()
    {
        IsClaimed = true;
        OnClaimed.Invoke(this);
    }
}
