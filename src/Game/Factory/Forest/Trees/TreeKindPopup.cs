using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace BrackwenTreeSystem;

/// <summary>One kind of tree, its cards and what it gives. With neighbours, buttons lead to the others that are as rare.</summary>
public sealed class TreeKindPopup : Popup
{
    [Authored, Needed] private View<TreeKind> _view = null!;
    [Authored] private DesignerEvent? _onChangeTreeEvent = null;

    private readonly List<TreeKind> _filteredTrees = [];
    private int _currentTreeIndex;

    /// <summary>The one it was opened with.</summary>
    public TreeKind? TreeKind { get; private set; }

    public bool ShouldShow { get; private set; }

    public bool IsFirst => _currentTreeIndex == 0;

    public bool IsLast => _currentTreeIndex >= _filteredTrees.Count - 1;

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
        TriggerChangedAll();
    }

    private void Turn(int step)
    {
        _currentTreeIndex += step;
        _view.Setup(_filteredTrees[_currentTreeIndex]);
        TriggerChangedAll();
        _onChangeTreeEvent?.Invoke();
    }

    public sealed record Entry(TreeKind TreeKind, bool ShouldShow);
}
