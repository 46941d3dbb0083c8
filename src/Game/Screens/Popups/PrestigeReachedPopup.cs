using Brackwen.PrestigeFeature;
using Engine;
using Varrow;

/// <summary>What a new factory level brings, and its reward.</summary>
public sealed class PrestigeReachedPopup : Popup
{
    /// <summary>The view that shows the level.</summary>
    public PrestigeView? level;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Transform.LocalScale = Vector3.One;
        level?.Setup(data as Prestige);
        EndWith(() => level?.TearDown());
    }
}
