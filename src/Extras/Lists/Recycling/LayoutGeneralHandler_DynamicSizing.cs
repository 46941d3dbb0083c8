using System.Collections;
using Engine;

namespace SmartSpawner;

/// <summary>
/// Lays a long list out again when places have changed their size, for lists that are not arranged all the time. It waits for
/// the next frame, so that many changes cost as much as one.
/// </summary>
public sealed class LayoutGeneralHandler_DynamicSizing : SceneComponent, ISpawnerGeneralHandler
{
    /// <summary>What arranges the list and gives it its size.</summary>
    public LayoutPart[] behaviors = [];

    private Routine? _waitingCoroutine;

    public void AfterSpawn(ISmartSpawner spawner) => Follow(spawner, true);

    public void BeforeDespawn(ISmartSpawner spawner) => Follow(spawner, false);

    protected override void OnDisabled()
    {
        StopRoutine(_waitingCoroutine);
        _waitingCoroutine = null;
    }

    private void Follow(ISmartSpawner spawner, bool follow)
    {
        if (spawner is not SmartListSpawner_Recycler recycler) return;
        foreach (ISpawnerRecyclerHolder_DynamicSizing holder in recycler.Holders.OfType<ISpawnerRecyclerHolder_DynamicSizing>())
        {
            holder.OnSizeChanged -= OnSizeChanged;
            if (follow) holder.OnSizeChanged += OnSizeChanged;
        }
    }

    private void OnSizeChanged(ISpawnerRecyclerHolder_DynamicSizing holder, Transform place)
    {
        if (IsOn) _waitingCoroutine ??= StartRoutine(LayOutInNextFrame());
    }

    private IEnumerator LayOutInNextFrame()
    {
        yield return null;
        // All together: what sizes the list asks what arranges it.
        LayoutPart[] standing = Array.FindAll(behaviors, static behavior => !behavior.Enabled);
        foreach (LayoutPart behavior in behaviors) LayoutGeneralHandler.LayOutWith(behavior);
        foreach (LayoutPart behavior in standing) behavior.Enabled = false;
        _waitingCoroutine = null;
    }
}
