/*
 * Turns the state of forests into values that conditions can watch. One class works out a bool
 * over a group: whether its open forests are all out of room. The other follows a single forest,
 * computes its numbers on demand in GetValue, and raises ValueChanged with category and fresh
 * value when the forest reports a change.
 */
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Brackwen.ForestFeature;

/// <summary>No forest has room for the logs of another tree, so those who fell them wait.</summary>
public sealed class ForestsFullCSO : LookingBoolCSO
{
    [Needed] public Forest2Group forests = null!;

    protected override bool Calculate()
    {
        Forest2[] open = [.. forests.ForestDatas.Where(static forest => forest.IsActive && forest.Trees.Count > 0)];
        // TrueForAll also holds for an empty array, so the length check keeps a group with no open
        // forest from counting as full.
        return open.Length > 0 && Array.TrueForAll(open, static forest => !forest.Trees.Any(tree => forest.HasRoomFor(tree)));
    }
}

/// <summary>Lets conditions ask whether a forest is open and how much of it is grown up.</summary>
public sealed class Forest2ValueTrigger : AssetContentSaveless, IValueTrigger
{
    private enum Category
    {
        IsActive = 0,
        MaturedRatio = 1,
    }

    [Needed] public Forest2 forest2 = null!;

    /// <summary>
    /// GetNames sorts by value, so an index here matches its category number only while the values
    /// run from 0 without gaps.
    /// </summary>
    private static readonly string[] Categories = Enum.GetNames<Category>();

    public event Action<int, double>? ValueChanged;

    public Forest2 Forest2 => forest2;

    public IReadOnlyList<Forest2Tree> TreeDatas => forest2.Trees;

    public bool IsActive => forest2.IsActive;

    public IReadOnlyList<string> CategoryNames => Categories;

    /// <summary>
    /// With 12 of 16 trees grown the ratio is 0.75; without trees it is 0, which avoids dividing by
    /// zero.
    /// </summary>
    public double GetValue(int category) => (Category)category switch
    {
        Category.IsActive => IsActive ? 1 : 0,
        Category.MaturedRatio => forest2.TotalTrees == 0 ? 0 : (double)forest2.TotalMatured / forest2.TotalTrees,
        _ => 0,
    };

    public string GetDescription(int category, double value) => $"{this.GetCategoryName(category)}: {GetValue(category)}";

    public void _ValueChanged_Active() => Tell(Category.IsActive);

    public void _ValueChanged_TreeMatured() => Tell(Category.MaturedRatio);

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(forest2.OnMaturedChanged, _ValueChanged_TreeMatured);
        // Another number of trees shifts the ratio even when none matures.
        Listen(forest2.OnTreeListChanged, _ValueChanged_TreeMatured);
        Listen(forest2.OnUnlockChanged, _ValueChanged_Active);
    }

    protected override void DoResume()
    {
        base.DoResume();
        _ValueChanged_Active();
        _ValueChanged_TreeMatured();
    }

    private void Tell(Category category) => ValueChanged?.Invoke((int)category, GetValue((int)category));
}
