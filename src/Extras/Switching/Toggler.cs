using Engine;

namespace Varrow;

/// <summary>Lets a wired event turn something round that is true or false.</summary>
public sealed class Toggler : SceneComponent
{
    public DataBinder.Member? getter;
    public DesignerEvent<bool>? setter;

    public void Toggle(bool value) => setter?.Invoke(value);

    public void Flip() => Toggle(getter?.GetValue() is not true);
}
