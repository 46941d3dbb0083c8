using Engine;

namespace OstrelExtra;

/// <summary>Turns any number of marks in a frame into one call.</summary>
public sealed class DirtyTrigger : SceneComponent, IUpdatee
{
    public DesignerEvent onUpdateDirty = new();

    /// <summary>Late in the frame; what was marked since the other event counts too.</summary>
    public DesignerEvent onLateUpdateDirty = new();

    private bool _dirty;

    public void SetDirty() => _dirty = true;

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (!_dirty) return;
        if (updateType == UpdateType.Normal)
        {
            onUpdateDirty.Invoke();
            return;
        }
        onLateUpdateDirty.Invoke();
        _dirty = false;
    }

    protected override void OnEnabled() => Updater.Register(this, UpdateType.Normal | UpdateType.Late);

    protected override void OnDisabled() => Updater.UnregisterAll(this);
}
