namespace Interactable;

public sealed class IDynamicSelectableView : FollowingView<IDynamicSelectable>
{
    public bool IsSelected => Data?.IsSelected ?? false;

    protected override void Follow(IDynamicSelectable data, bool follow)
    {
        if (follow) data.OnSelectChanged += OnSelectChanged;
        else data.OnSelectChanged -= OnSelectChanged;
    }

    private void OnSelectChanged(IDynamicSelectable changed) => TriggerChanged_Dynamic();
}
