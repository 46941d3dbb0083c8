using Engine;

namespace OstrelExtra;

/// <summary>Lets the scene's hand point at something, so that events can ask for it.</summary>
public sealed class GlobalPointerCaller : SceneComponent
{
    /// <summary>What the hand points at; its own rectangle, if left out.</summary>
    public UiRect? target;

    /// <summary>In seconds.</summary>
    public float duration = 3;

    public void Call() => GlobalPointerRegistry.Current?.RequestPointerOn(target.OrNull() ?? UiRect!, this, duration);

    public void Release() => GlobalPointerRegistry.Current?.UnrequestPointer(this);
}
