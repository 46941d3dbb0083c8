using Interactable;
using KZRA.Core.MVC;

namespace Brackwen;

public sealed class IDropdownGroupView : View<IDropdownGroup>
{
    public IReadOnlyList<IDropdownOption>? Options => Data?.Options;
}

public sealed class IDropdownOptionView : View<IDropdownOption>
{
    public string? DisplayName => Data?.DisplayName;

    public void Interact() => (Data as IDynamicInteractable)?.Interact();
}

public sealed class FilterGroupView : View<FilterGroup>
{
    public IReadOnlyList<FilterOption>? Options => Data?.Options;
}

public sealed class SortGroupView : View<SortGroup>
{
    public IReadOnlyList<SortOption>? Options => Data?.Options;
}
