using Engine;
using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>A saved level. A valve can hold back what it gives, but not the level itself.</summary>
public class LevelCSO : IntCSO
{
    public int startLevel = 1;

    /// <summary>The highest level; below 0 there is none.</summary>
    public int maxLevel = 100;

    /// <summary>While it is false, <see cref="levelIfBlocked"/> holds.</summary>
    public BoolCSO? levelValve;
    public int levelIfBlocked;

    /// <summary>Comes before the news of the value.</summary>
    public CallbackList<LevelCSO> OnLevelChanged { get; set; } = new();

    public int StartLevel => startLevel;

    public int MaxLevel => maxLevel;

    /// <summary>The one that is saved.</summary>
    [field: Saved("Level", Start = nameof(startLevel))] public int Level { get; private set; }

    /// <summary>The level that everybody else sees: <see cref="Level"/>, unless it is held back.</summary>
    public int FinalLevel => GetFinalLevel();

    public override int Value => GetFinalLevel();

    /// <summary>A level that is held back is not maxed.</summary>
    public bool MaxedLevel => maxLevel >= 0 && FinalLevel >= maxLevel;

    protected override IEnumerable<ValueCSO?> Sources => [levelValve];

    public int GetFinalLevel() => levelValve?.Value == false ? levelIfBlocked : Level;

    public void LevelUp()
    {
        if (maxLevel >= 0 && Level >= maxLevel) Log.Error($"Level already maxed {this}", this);
        else SetLevel(Level + 1);
    }

    /// <summary>Sets any level, and tells of it also when it is the same.</summary>
    public void SetLevel(int level)
    {
        Level = level;
        InvokeValueChanged();
    }

    public void ResetLevel() => SetLevel(startLevel);

    public override void InvokeValueChanged()
    {
        OnLevelChanged.Invoke(this);
        base.InvokeValueChanged();
    }
}
