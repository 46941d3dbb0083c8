using KZRA.Core.MVC;

namespace Interactable;

public sealed class IDynamicSelectableView : View<IDynamicSelectable>
{
    public bool IsSelected => Data?.IsSelected ?? false;

    protected override void Follow(IDynamicSelectable data, bool follow)
    {
        if (follow) data.OnSelectChanged += OnSelectChanged;
        else data.OnSelectChanged -= OnSelectChanged;
    }

    private void OnSelectChanged(IDynamicSelectable changed) => TriggerChanged_Dynamic();
}
