using Engine;

namespace KZRA.Core;

/// <summary>Passes on the clicks of a button that stands elsewhere.</summary>
public sealed class ButtonInteractBridge : SceneComponent
{
    [Needed] public UiButton button = null!;
    public DesignerEvent onClicked = new();

    protected override void OnCreated() => button.Click.Add(onClicked.Invoke);

    protected override void OnDestroyed() => button.OrNull()?.Click.Remove(onClicked.Invoke);
}
