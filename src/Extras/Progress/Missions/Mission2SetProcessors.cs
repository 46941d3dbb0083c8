using Engine;
using OstrelExtra.Composition;

/// <summary>Ends missions that make no sense any more, without a reward.</summary>
public sealed class Mission2SetProcessor_AutoRemove : Mission2SetProcessor
{
    [Needed] public AConditionCSO available = null!;
    public List<Mission2> excludedMissions = [];

    protected override void Process()
    {
        if (!available.Meets) return;
        foreach (Mission2Data data in Set.MissionDatas.Where(data => excludedMissions.Contains(data.Mission)).Reverse().ToArray())
            if (!data.IsClaimed) data.Claim();
    }

    protected override void DoResume()
    {
        Listen(available.OnConditionChanged, Process);
        base.DoResume();
    }
}

/// <summary>Completes whatever is open when the player moves into a new factory.</summary>
public sealed class Mission2SetProcessor_AutoCompletePrePrestige : Mission2SetProcessor
{
    public AConditionCSO? available;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnBeforePrestige, OnBeforePrestige);
    }

    private void OnBeforePrestige()
    {
        if (available?.Meets == false) return;
        // A mission that is still hidden may wait for the new factory.
        Mission2Data[] open = [.. Set.MissionDatas.Where(static data => data is { IsCompleted: false, Mission.IsHidden: false }).Reverse()];
        foreach (Mission2Data data in open) data.Complete();
    }
}

/// <summary>Raises a flag when one of certain missions comes.</summary>
public sealed class Mission2SetProcessor_CheckFill : Mission2SetProcessor
{
    [Needed] public VariableBoolCSO invoker = null!;
    public List<Mission2> checkedMissions = [];

    protected override void Process()
    {
        if (!invoker.Value && Set.MissionDatas.Any(data => checkedMissions.Contains(data.Mission))) invoker.SetCurrentValue(true);
    }
}

/// <summary>Puts a new record in the place of a claimed one for as long as the mission may be repeated.</summary>
public sealed class Mission2SetProcessor_Repetition : Mission2SetProcessor
{
    public bool autoClaim;

    protected override void Process()
    {
        if (autoClaim) Set.AutoClaim();
    }

    protected override void OnCompleted(Mission2Data data)
    {
        if (autoClaim) Set.AutoClaim(data);
    }

    protected override void OnClaimed(Mission2Data data) => Set.Repeat(data);
}
