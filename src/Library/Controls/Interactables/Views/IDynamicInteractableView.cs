using Engine;
using KZRA.Core.MVC;

namespace Interactable;

/// <summary>Lets a button press something.</summary>
public sealed class IDynamicInteractableView : View<IDynamicInteractable>
{
    public bool IsInteractable => Data?.IsInteractable ?? false;

    public void Interact() => Data?.Interact();

    protected override void Follow(IDynamicInteractable data, bool follow)
    {
        if (follow) data.OnInteractableChanged += OnInteractableChanged;
        else data.OnInteractableChanged -= OnInteractableChanged;
    }

    private void OnInteractableChanged(IDynamicInteractable changed) => TriggerChanged_Dynamic();
}

/// <summary>The same for a button that needs no wires.</summary>
public sealed class IDynamicInteractableView_RippleButton : View<IDynamicInteractable>
{
    [Needed] public RippleButton? button;

    protected override void Follow(IDynamicInteractable data, bool follow)
    {
        if (follow)
        {
            data.OnInteractableChanged += Refresh;
            button!.onClick.Add(data.Interact);
            Refresh(data);
        }
        else
        {
            data.OnInteractableChanged -= Refresh;
            button!.onClick.Remove(data.Interact);
        }
    }

    private void Refresh(IDynamicInteractable data) => button!.Interactable = data.IsInteractable;
}
