using Brackwen.ForestFeature;
using BrackwenTreeSystem;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using SmartSpawner;
using Varrow;
using Varrow.Idle;

/// <summary>A kind of tree among others, of which the player chooses one.</summary>
public sealed class TreeKindSelection(TreeKind treeKind)
{
    public CallbackList<TreeKindSelection> OnTreeKindSelected { get; set; } = new();
    public CallbackList<TreeKindSelection> OnTreeKindDeselected { get; set; } = new();

    public bool IsSelected { get; internal set; }

    public TreeKind TreeKind => treeKind;

    public void Select()
    {
        IsSelected = true;
        OnTreeKindSelected.Invoke(this);
    }

    public void Deselect()
    {
        IsSelected = false;
        OnTreeKindDeselected.Invoke(this);
    }
}

/// <summary>A tap chooses the kind, unlocks it first if the player has the cards, or tells how to get it.</summary>
public sealed class TreeKindSelectionLifecycleView : LifeCycleView<TreeKindSelection>
{
    public TreeKind? TreeData => Data?.TreeKind;

    public bool IsSelected => Data?.IsSelected ?? false;

    public void OnSelectClicked()
    {
        if (Data is not { } selection) return;
        if (selection.TreeKind.Unlocked.Meets || selection.TreeKind.Leveling?.TryLevelUp() == true) selection.Select();
        else if (selection.TreeKind.Unlocked.GetConditionTextChains().FirstOrDefault() is { } hint)
            SimpleTooltip.Current?.Show(hint, UiRect!.MiddleTop());
    }

    protected override void DoOnSetup()
    {
        Listen(Data?.OnTreeKindSelected, TriggerChangedAll);
        Listen(Data?.OnTreeKindDeselected, TriggerChangedAll);
    }
}

/// <summary>Choices of which always one counts.</summary>
public sealed class TreeKindChoice(Action<TreeKind> chosen)
{
    private readonly List<TreeKindSelection> _selections = [];

    public IReadOnlyList<TreeKindSelection> Selections => _selections;

    public TreeKindSelection? Current { get; private set; }

    public void Fill(IEnumerable<TreeKind> kinds, TreeKind? current)
    {
        Clear();
        foreach (TreeKind kind in kinds)
        {
            TreeKindSelection selection = new(kind) { IsSelected = kind == current };
            if (selection.IsSelected) Current = selection;
            selection.OnTreeKindSelected += OnSelected;
            _selections.Add(selection);
        }
    }

    public void Clear()
    {
        _selections.Clear();
        Current = null;
    }

    private void OnSelected(TreeKindSelection selection)
    {
        if (selection == Current) return;
        Current?.Deselect();
        Current = selection;
        chosen(selection.TreeKind);
    }
}

/// <summary>What a forest grows. In worlds of events, its kinds stand beside it and a tap is enough; elsewhere a popup asks.</summary>
public sealed class ForestDataTreeSelectionView : LifeCycleView<Forest2>
{
    [Authored] private ISmartSpawner? _spawner = null;

    private TreeKindChoice? _choice;

    public TreeSystem? TreeSystem => World.Shown?.Compositions.TreeSystem;

    public Sprite? ForestIcon => TreeSystem?.ForestTreeMediator.GetForestIcon(Data?.SelectedTreeKind?.Type ?? TreeType.None);

    public TreeKind? SelectedTreeKind => Data?.SelectedTreeKind;

    /// <summary>The player has more than one kind.</summary>
    public bool HasChoice => TreeSystem?.TreeKinds.Count(static kind => kind.Unlocked.Meets) > 1;

    public void OnClickedSelectionChange() => PopupController.Open<ChangeTreePopup>(new ChangeTreePopup.Entry(Data?.SelectedTreeKind, OnChangeTreeKind));

    public void OnChangeTreeKind(TreeKind kind) => Data?.SelectTreeKind(kind);

    protected override void DoOnSetup()
    {
        if (Data is not { } forest) return;
        Listen(forest.OnTreeKindSelected, TriggerChangedAll);
        if (World.Shown is not { IsEventWorld: true } || TreeSystem is not { } trees) return;
        _choice ??= new(OnChangeTreeKind);
        _choice.Fill(trees.TreeKinds, forest.SelectedTreeKind);
        _spawner?.SmartSpawn(_choice.Selections);
    }

    protected override void DoOnTearDown() => _spawner?.SmartDespawn();
}

namespace BrackwenTreeSystem
{
    /// <summary>Asks what a forest shall grow. Nothing changes before the player confirms it.</summary>
    public sealed class ChangeTreePopup : Popup
    {
        [Authored, Needed] private ISmartSpawner _spawner = null!;

        private TreeKindChoice? _choice;
        private Entry? _entry;

        /// <summary>The kind that is marked now.</summary>
        public TreeKind? Chosen => _choice?.Current?.TreeKind;

        /// <summary>Sorts kinds of trees: ordinary ones first, then unlocked ones, then the rarest.</summary>
        public static IEnumerable<TreeKind> InOrder(IEnumerable<TreeKind> trees) =>
            trees.OrderBy(static kind => kind.Rarity != TreeKindRarity.Normal).ThenBy(static kind => !kind.Unlocked.Meets)
                .ThenByDescending(static kind => kind.Rarity);

        public void OnSelectionAccepted()
        {
            if (Chosen is { } kind) _entry?.OnSelectionAccepted(kind);
        }

        protected override void OnBeginShow(object? data, bool animated)
        {
            base.OnBeginShow(data, animated);
            _entry = data as Entry;
            _choice ??= new(_ => TriggerChangedAll());
            _choice.Fill(InOrder(this.World?.Compositions.TreeSystem.TreeKinds ?? []), _entry?.CurrentTreeKind);
            EndWith(_choice.Clear);
            _spawner.SmartSpawn(_choice.Selections);
            EndWith(() => _spawner?.SmartDespawn());
            TriggerChangedAll();
        }

        public sealed record Entry(TreeKind? CurrentTreeKind, Action<TreeKind> OnSelectionAccepted);
    }
}
