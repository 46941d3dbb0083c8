using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>All boosts of an upgradable. Each comes once with the levels; only a prestige takes them back.</summary>
public sealed class MicroBoosts
{
    public List<MicroBoost> boosts = [];

    private MicroBoost[] _sorted = [];

    public CallbackList<MicroBoost> BoostActivated { get; set; } = new();

    /// <summary>What the active boosts multiply to.</summary>
    public AbstractEvaluator Total { get; } = new ProductEvaluator("MicroBoosts");

    /// <summary>How many generations have begun.</summary>
    public int EvolvedIndex { get; private set; }

    public int MaxEvolvedIndex => boosts.Count(static boost => boost.evolved);

    public int CurrentLevel { get; private set; } = -1;

    /// <summary>The one that comes next; null after the last.</summary>
    public MicroBoost? NextBoost { get; private set; }

    /// <summary>The highest one reached.</summary>
    public MicroBoost? LastBoost { get; private set; }

    public MicroBoost? FinalBoost => boosts.LastOrDefault();

    /// <summary>By their levels. Of several for one level only the first has an effect.</summary>
    public IReadOnlyList<MicroBoost> Sorted => _sorted;

    public IEnumerable<MicroBoost> ActiveBoosts => _sorted.Where(static boost => boost.Activated);

    public void Setup()
    {
        MicroBoost[] ordered = [.. boosts.OrderBy(static boost => boost.level)];
        _sorted = [.. ordered.DistinctBy(static boost => boost.level)];
        int generations = 0;
        foreach (MicroBoost boost in ordered)
        {
            boost.Setup();
            boost.EvolvedIndex = boost.evolved ? ++generations : generations;
        }
    }

    /// <summary>Activates what has been reached since the last level. A lower level takes nothing back.</summary>
    public void UpdateLevel(int level, bool silent)
    {
        NextBoost = Array.Find(_sorted, boost => boost.level > level);
        LastBoost = Array.FindLast(_sorted, boost => boost.level <= level);
        foreach (MicroBoost boost in _sorted)
            if (!boost.Activated && boost.level >= CurrentLevel && boost.level <= level) Activate(boost, silent);
        CurrentLevel = level;
    }

    public MicroBoost? GetBoost(int level) => Array.Find(_sorted, boost => boost.level == level);

    public void Activate(MicroBoost boost, bool silent)
    {
        boost.Activated = true;
        EvolvedIndex = boost.EvolvedIndex;
        Total.Add(boost.Parameter);
        if (!silent) BoostActivated.Invoke(boost);
    }

    /// <summary>Begins anew for another factory: only what the start level gives stays.</summary>
    public void Prestige(int startLevel)
    {
        Total.RemoveAll();
        foreach (MicroBoost boost in boosts) boost.Activated = false;
        (EvolvedIndex, CurrentLevel) = (0, -1);
        UpdateLevel(startLevel, silent: true);
    }
}
