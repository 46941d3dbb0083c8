/*
 * Removes missions that are neither completed nor claimed from its set, once the pass has run for
 * the set time. The pass's updates drive the check, the saved flag keeps it to once per run, and a
 * renewal lowers the flag again.
 */
using KZRA.Core.CallbackLists;

/// <summary>Takes away what nobody has done when the pass has run for some time.</summary>
public sealed class Mission2SetProcessorNewpassClearing : Mission2SetProcessor, INewpassChild, INewpassUpdatee
{
    /// <summary>Seconds from the beginning of the pass on.</summary>
    public float clearUndoneAtTime;

    public CallbackList<Mission2SetProcessorNewpassClearing> OnCleared { get; set; } = new();

    public Newpass Pass { get; private set; } = null!;

    [field: Saved("UndoneCleared", Always = true)] public bool UndoneCleared { get; private set; }

    /// <summary>
    /// With a limit of 100, 30 seconds passed leave 70, and 130 leave 0.
    /// </summary>
    public double TimeToClear => Math.Clamp(clearUndoneAtTime - Pass.Timing.PassedTime, 0, clearUndoneAtTime);

    void INewpassChild.OnPassRenew(Newpass pass) => UndoneCleared = false;

    void INewpassUpdatee.OnCurrentPassManagedUpdate(Newpass pass, float dt)
    {
        if (UndoneCleared || Pass.Timing.PassedTime < clearUndoneAtTime) return;
        UndoneCleared = true;
        Set.RemoveMissions([.. Set.MissionDatas.Where(static data => data is { IsCompleted: false, IsClaimed: false })]);
        OnCleared.Invoke(this);
    }

    protected override void OnParentSet()
    {
        base.OnParentSet();
        Pass = RequireNearestParent<Newpass>();
    }
}
