using Brackwen.ForestFeature;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.Redirecting;
using Varrow;

namespace BrackwenTreeSystem;

/// <summary>One kind of tree, its cards and what it gives. With neighbours, buttons lead to the others that are as rare.</summary>
public sealed class TreeKindPopup : Popup
{
    /// <summary>Within so many seconds, a second tap still belongs to the first.</summary>
    private const float SecondTap = 0.4f;

    [Authored, Needed] private View<TreeKind> _view = null!;
    [Authored] private DesignerEvent? _onChangeTreeEvent = null;

    private readonly List<TreeKind> _filteredTrees = [];
    private int _currentTreeIndex;

    /// <summary>The one it was opened with.</summary>
    public TreeKind? TreeKind { get; private set; }

    public bool ShouldShow { get; private set; }

    /// <summary>The player has the kind, and a forest where something else grows.</summary>
    public bool CanPlant => Shown is { Unlocked.Meets: true } && OtherForests.Any();

    public bool IsFirst => _currentTreeIndex == 0;

    public bool IsLast => _currentTreeIndex >= _filteredTrees.Count - 1;

    private TreeKind? Shown => _view.Data;

    private IEnumerable<Forest2> Forests => this.World?.OutdoorManager?.ForestGroupData?.ForestDatas.Where(static forest => forest.IsActive) ?? [];

    private IEnumerable<Forest2> OtherForests => Forests.Where(forest => forest.SelectedTreeKind != Shown);

    /// <summary>Has the only forest grow it; if there are still other kinds to choose from, it asks first. With several forests, it leads there.</summary>
    public void Plant()
    {
        if (!CanPlant) return;
        if (Forests.Count() > 1)
        {
            RedirectRegistry.Lead(new RedirectTarget_OpenPopupAndSwitchTab(typeof(ForestPopup), "Workers"));
            return;
        }
        Forest2 forest = Forests.First();
        if (HasOtherChoice(forest))
        {
            PopupController.Open<ChangeTreePopup>(new ChangeTreePopup.Entry(Shown, forest.SelectTreeKind));
            return;
        }
        // Another button takes the place of this one at once.
        Input.IgnorePresses(SecondTap);
        forest.SelectTreeKind(Shown!);
    }

    public void OnPreviousClicked()
    {
        if (ShouldShow && _currentTreeIndex > 0) Turn(-1);
    }

    public void OnNextClicked()
    {
        if (ShouldShow && !IsLast) Turn(1);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        if (data is not Entry entry) return;
        (TreeKind, ShouldShow) = (entry.TreeKind, entry.ShouldShow);
        _view.Setup(entry.TreeKind);
        EndWith(_view.TearDown);
        _filteredTrees.Clear();
        if (ShouldShow)
        {
            foreach (TreeKind kind in this.World?.Compositions.TreeSystem.TreeKinds ?? [])
                if (kind.Available.Meets && kind.Rarity == entry.TreeKind.Rarity) _filteredTrees.Add(kind);
        }
        _currentTreeIndex = _filteredTrees.IndexOf(entry.TreeKind);
        foreach (Forest2 forest in Forests) Listen(forest.OnTreeKindSelected, TriggerChangedAll);
        foreach (TreeKind kind in _filteredTrees.Append(entry.TreeKind)) Listen(kind.Unlocked.OnConditionChanged, TriggerChangedAll);
        TriggerChangedAll();
    }

    /// <summary>Some kind beside this one and what grows there anyway. The player has it, or all the cards that it takes.</summary>
    private bool HasOtherChoice(Forest2 forest) => this.World!.Compositions.TreeSystem.TreeKinds.Any(kind =>
        kind != Shown && kind != forest.SelectedTreeKind && (kind.Unlocked.Meets || kind.Leveling is { IsAffordable: true, Level.MaxedLevel: false }));

    private void Turn(int step)
    {
        _currentTreeIndex += step;
        _view.Setup(_filteredTrees[_currentTreeIndex]);
        TriggerChangedAll();
        _onChangeTreeEvent?.Invoke();
    }

    public sealed record Entry(TreeKind TreeKind, bool ShouldShow);
}
