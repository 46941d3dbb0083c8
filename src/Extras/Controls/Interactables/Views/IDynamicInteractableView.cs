using Engine;
using KZRA.Core.MVC;

namespace Interactable;

/// <summary>Lets a button press something.</summary>
public sealed class IDynamicInteractableView : View<IDynamicInteractable>
{
    public bool IsInteractable => Data?.IsInteractable ?? false;

    public void Interact() => Data?.Interact();

    protected override void Follow(IDynamicInteractable data) => Listen(data.OnInteractableChanged, TriggerChanged_Dynamic);
}

/// <summary>Lets the button beside it press something, without wires.</summary>
public sealed class IDynamicInteractableView_RippleButton : View<IDynamicInteractable>
{
    [Needed] public RippleButton button = null!;

    protected override void Follow(IDynamicInteractable data)
    {
        Listen(data.OnInteractableChanged, Refresh);
        button.onClick.Add(data.Interact);
        EndWith(() => button.onClick.Remove(data.Interact));
        Refresh(data);
    }

    private void Refresh(IDynamicInteractable data) => button.Interactable = data.IsInteractable;
}
