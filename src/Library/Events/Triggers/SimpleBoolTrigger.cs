using Engine;

namespace OstrelExtra;

/// <summary>Raises another event for true than for false.</summary>
public sealed class SimpleBoolTrigger : SceneComponent
{
    public DesignerEvent<bool> onBool = new();
    public DesignerEvent onTrue = new(), onFalse = new();

    public void OnValue(bool b)
    {
        onBool.Invoke(b);
        (b ? onTrue : onFalse).Invoke();
    }
}
