using Engine;
using Interactable;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace Brackwen;

public interface IDropdownOption
{
    string? DisplayName { get; }
}

/// <summary>Options of which the player picks one, again and again.</summary>
public interface IDropdownGroup
{
    IReadOnlyList<IDropdownOption> Options { get; }

    CallbackList<IDropdownGroup, IDropdownOption> OnOptionInteracted { get; set; }
}

/// <summary>Something in a group that a press reaches. It always can be pressed.</summary>
public abstract class AOption : IDynamicInteractable
{
    public CallbackList<IDynamicInteractable> OnInteracted { get; set; } = new();

    public CallbackList<IDynamicInteractable> OnInteractableChanged { get; set; } = new();

    public bool IsInteractable => true;

    public void Interact() => OnInteracted.Invoke(this);

    public void SetInteractable(bool b) => OnInteractableChanged.Invoke(this);
}

public class DropdownOption(string? displayName = null) : AOption, IDropdownOption
{
    public virtual string? DisplayName => displayName;
}

public sealed class DropdownGroup : IDropdownGroup, IDisposable
{
    private readonly List<DropdownOption> _options;

    public DropdownGroup(List<DropdownOption> options)
    {
        _options = options;
        foreach (DropdownOption option in options) option.OnInteracted += OnInteracted;
    }

    public CallbackList<IDropdownGroup, IDropdownOption> OnOptionInteracted { get; set; } = new();

    public IReadOnlyList<IDropdownOption> Options => _options;

    public void Dispose()
    {
        foreach (DropdownOption option in _options) option.OnInteracted -= OnInteracted;
        _options.Clear();
    }

    private void OnInteracted(IDynamicInteractable option) => OnOptionInteracted.Invoke(this, (DropdownOption)option);
}

/// <summary>Something in a list that the player can ask for.</summary>
public abstract class FilterOption : IDynamicSelectable
{
    public CallbackList<IDynamicSelectable> OnSelectChanged { get; set; } = new();

    public bool IsSelected { get; private set; }

    public abstract string? DisplayName { get; }

    public virtual Color Color => Color.White;

    public virtual Sprite? Icon => null;

    public void SetSelected(bool b)
    {
        IsSelected = b;
        OnSelectChanged.Invoke(this);
    }
}

/// <summary>Options of which any number can be on.</summary>
public sealed class FilterGroup
{
    private bool _isResetting;

    public FilterGroup(IReadOnlyList<FilterOption> options)
    {
        Options = options;
        foreach (FilterOption option in options) option.OnSelectChanged += OnSelectChanged;
    }

    public CallbackList<FilterGroup> OnFilterGroupChanged { get; set; } = new();

    public IReadOnlyList<FilterOption> Options { get; }

    public List<FilterOption> GetSelectedOption() => [.. Options.Where(static option => option.IsSelected)];

    /// <summary>Whoever resets several groups tells of it once for all.</summary>
    public void ResetFilter()
    {
        _isResetting = true;
        foreach (FilterOption option in Options) option.SetSelected(false);
        _isResetting = false;
    }

    private void OnSelectChanged(IDynamicSelectable option)
    {
        if (!_isResetting) OnFilterGroupChanged.Invoke(this);
    }
}

public enum SortStatus
{
    Asc = 0,
    Desc = 1,
}

public class SortOption(SortStatus status = SortStatus.Asc) : AOption
{
    public CallbackList<SortOption> OnOptionChanged { get; set; } = new();

    public virtual string? DisplayName => null;

    public bool IsActive { get; private set; }

    /// <summary>Kept while another option sorts.</summary>
    public SortStatus Status { get; private set; } = status;

    public void SetOptionDetails(bool active, SortStatus to)
    {
        (IsActive, Status) = (active, to);
        OnOptionChanged.Invoke(this);
    }
}

/// <summary>Exactly one of its options sorts. Who picks that one again turns the order round.</summary>
public sealed class SortGroup
{
    private readonly Listening _listening = new();

    /// <param name="options">The first one begins.</param>
    public SortGroup(IReadOnlyList<SortOption> options)
    {
        Options = options;
        foreach (SortOption option in options) _listening.Begin(option.OnInteracted, Select);
        SelectedOption = options[0];
        Select(SelectedOption);
    }

    public CallbackList<SortGroup> OnSortGroupChanged { get; set; } = new();

    public IReadOnlyList<SortOption> Options { get; }

    public SortOption SelectedOption { get; private set; }

    public void Clean() => _listening.End();

    private void Select(IDynamicInteractable selected)
    {
        foreach (SortOption option in Options)
        {
            bool isSelected = option == selected;
            bool turns = isSelected && option.IsActive;
            if (isSelected) SelectedOption = option;
            option.SetOptionDetails(isSelected, turns ? 1 - option.Status : option.Status);
        }
        OnSortGroupChanged.Invoke(this);
    }
}

public sealed class FilterOptionView : View<FilterOption>
{
    public bool IsSelected => Data is { IsSelected: true };

    public string DisplayName => Data?.DisplayName ?? "";

    public Color Color => Data?.Color ?? Color.White;

    public Sprite? Icon => Data?.Icon;

    public void Interact() => Data?.SetSelected(!IsSelected);

    protected override void Follow(FilterOption data) => Listen(data.OnSelectChanged, TriggerChangedAll);
}

public sealed class SortOptionView : View<SortOption>
{
    public bool IsActive => Data is { IsActive: true };

    public SortStatus Status => Data?.Status ?? SortStatus.Asc;

    public string? DisplayName => Data?.DisplayName;

    public void Interact() => Data?.Interact();

    protected override void Follow(SortOption data) => Listen(data.OnOptionChanged, TriggerChangedAll);
}
