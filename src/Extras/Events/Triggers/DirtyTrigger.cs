using Engine;

namespace OstrelExtra;

/// <summary>Turns any number of marks in a frame into one call.</summary>
public sealed class DirtyTrigger : SceneComponent
{
    public DesignerEvent onUpdateDirty = new();

    /// <summary>Late in the frame; what was marked since the other event counts too.</summary>
    public DesignerEvent onLateUpdateDirty = new();

    private bool _dirty;

    public void SetDirty() => _dirty = true;

    protected override void OnUpdate()
    {
        if (_dirty) onUpdateDirty.Invoke();
    }

    protected override void OnLateUpdate()
    {
        if (!_dirty) return;
        onLateUpdateDirty.Invoke();
        _dirty = false;
    }
}
