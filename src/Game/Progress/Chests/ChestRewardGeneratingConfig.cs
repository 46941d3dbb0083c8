using Engine;
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>
/// The managers who can be in the chests of an event, and how likely each is. One who has just become available joins after some chests, so
/// that the player first gets enough cards of the others.
/// </summary>
public sealed class ChestRewardGeneratingConfig : AssetContent
{
    /// <summary>Managers of vehicles and storages join the chests once there are more machine managers than this.</summary>
    public int mostWithoutOthers = 3;

    /// <summary>How the others, who look after vehicles and storages, share the first probability of a group.</summary>
    public List<float> othersProbs = [];

    /// <summary>The probabilities for one machine manager, for two, and so on.</summary>
    public List<ProbsGroup> probsGroups = [];

    /// <summary>How many machine managers can be in a chest.</summary>
    [field: Saved("LastSupervisorNum")] public int LastSupervisorNum { get; private set; }

    /// <summary>Chests since the last one became available.</summary>
    [field: Saved("TransitionCount")] public int TransitionCount { get; private set; }

    /// <param name="index">One less than there are machine managers.</param>
    public (IReadOnlyList<float> Probs, int TransitionNum) GetPropsGroups(int index, int numOthers)
    {
        ProbsGroup group = probsGroups[Math.Min(index, probsGroups.Count - 1)];
        return index < mostWithoutOthers
            ? (group.probs, group.transitionNum)
            : ([.. group.probs.Skip(1), .. othersProbs.Take(numOthers).Select(share => share * group.probs[0])], group.transitionNum);
    }

    /// <summary>Counts a chest, and says how to draw managers for it. Null if no manager can be in it.</summary>
    internal Func<Supervisor>? MakeDraw(World world)
    {
        SupervisorManager all = world.SupervisorManager;
        List<Supervisor> candidates = [.. all.TechSupervisors.Where(RewardCommons.IsAvailable)];
        if (candidates.Count == 0 || probsGroups.Count == 0) return null;
        Count(candidates.Count);
        // The very first is there from the beginning.
        int known = Math.Max(LastSupervisorNum, 1);
        candidates.RemoveRange(known, candidates.Count - known);
        List<Supervisor> others = known > mostWithoutOthers
            ? [.. all.VehicleSupervisors.Concat<Supervisor>(all.StorageSupervisors).Where(RewardCommons.IsAvailable)] : [];
        candidates.AddRange(others);
        IReadOnlyList<float> probs = GetPropsGroups(known - 1, others.Count).Probs;
        return () => Draw(candidates, probs);
    }

    private static Supervisor Draw(IReadOnlyList<Supervisor> candidates, IReadOnlyList<float> probs)
    {
        float place = GameRandom.Value;
        int index = 0;
        while (index < Math.Min(probs.Count, candidates.Count) && (place -= probs[index]) >= 0) index++;
        return candidates[Math.Min(index, candidates.Count - 1)];
    }

    private void Count(int available)
    {
        if (available == LastSupervisorNum)
        {
            TransitionCount = 0;
            return;
        }
        if (available != LastSupervisorNum + 1) (LastSupervisorNum, TransitionCount) = (available - 1, 0);
        if (++TransitionCount > GetPropsGroups(available - 1, 0).TransitionNum) (LastSupervisorNum, TransitionCount) = (available, 0);
    }

    public sealed class ProbsGroup
    {
        /// <summary>One for each who can be in the chest.</summary>
        public List<float> probs = [];

        /// <summary>The number of chests for which the newest manager is left out.</summary>
        public int transitionNum;
    }
}
