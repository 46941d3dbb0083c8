using Engine;
using OstrelExtra.Composition;

/// <summary>Feeds a mission that counts with what happens elsewhere.</summary>
public abstract class Mission2Incrementor : Mission2Part
{
    protected void Increment(double d) => Mission.Increment(d);
}

/// <summary>Remembers for others that the mission was claimed.</summary>
public sealed class Mission2ExtraOnClaim : Mission2Extra
{
    [Needed] public VariableBoolCSO hasClaim = null!;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(Mission.OnDataInitialize, OnDataInitialize);
    }

    // Records that were loaded know better than the flag.
    protected override void DoBegin()
    {
        base.DoBegin();
        if (Mission.Datas.Any(static data => data.IsClaimed)) hasClaim.SetCurrentValue(true);
    }

    private void OnDataInitialize(Mission2 mission, Mission2Data data) => Listen(data.OnClaimed, () => hasClaim.SetCurrentValue(true));
}
