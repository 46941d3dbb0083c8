using KZRA.Core.MVC;

namespace Interactable;

public sealed class IDynamicSelectableView : View<IDynamicSelectable>
{
    public bool IsSelected => Data?.IsSelected ?? false;

    protected override void Follow(IDynamicSelectable data) => Listen(data.OnSelectChanged, TriggerChanged_Dynamic);
}
