using Engine;

/// <summary>Shows another place instead of the world, for as long as it is on.</summary>
public sealed class FarPlace : SceneComponent
{
    /// <summary>The place, with a camera that comes before that of the world.</summary>
    [Needed] public DeferredAsset<SceneObject> place = null!;

    /// <summary>
    /// Far from the world, but neither nearer to the sun nor farther away: things are lit only there. On the other side is the clearing where
    /// chests are opened, since that can be there, too.
    /// </summary>
    public Vector3 at = new(-372, 0, -252);

    private SceneObject? _shown;

    /// <summary>Shows another one from now on.</summary>
    public void GoTo(DeferredAsset<SceneObject> other)
    {
        bool isThere = _shown.Exists();
        if (isThere) OnDisabled();
        place = other;
        if (isThere) OnEnabled();
    }

    protected override void OnEnabled()
    {
        _shown = place.Load()!.Clone();
        _shown.Transform.Position = at;
    }

    protected override void OnDisabled()
    {
        _shown.OrNull()?.Destroy();
        place.Release();
    }
}
