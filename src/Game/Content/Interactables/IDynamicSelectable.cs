namespace Interactable;

/// <summary>Something that can be chosen.</summary>
public interface IDynamicSelectable
{
    event Action<IDynamicSelectable>? OnSelectChanged;
    bool IsSelected { get; }
    void SetSelected(bool b);
}
