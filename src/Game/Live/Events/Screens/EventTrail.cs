using Engine;

namespace GameEvent_2024;

/// <summary>Rails that lead from prize to prize, with the player's cart on them.</summary>
public sealed class EventTrail : SceneComponent
{
    private const float Seconds = 0.8f;

    /// <summary>The least distance that the cart keeps from the prize behind it and from the next one.</summary>
    private const float Room = 96;

    /// <summary>Half as wide as the sleepers: by that much a curve is higher than the way through it, above and below.</summary>
    private const float HalfTrack = 26;

    [Needed] public Transform cart = null!;
    [Needed] public PrizeWay prizes = null!;

    /// <summary>The pieces that light up behind the cart: straight ones and curves in turn. The curves fill from above.</summary>
    public List<UiImage> rails = [];

    /// <summary>How far along the way each prize stands.</summary>
    private IReadOnlyList<float> _stops = [];

    private float _place;

    /// <summary>Prizes that the cart has come to.</summary>
    public int ReachedCount => _stops.Count(stop => stop <= _place);

    /// <param name="count">How many prizes there are.</param>
    /// <param name="progress">The part of the way from the last prize that is reached to the next, 0 to 1.</param>
    /// <param name="onMoved">Called on the way.</param>
    public void RollTo(int reached, int count, float progress, Action onMoved)
    {
        _stops = prizes.PlacesFor(count);
        float from = reached > 0 ? _stops[reached - 1] : 0, to = reached < count ? _stops[reached] : from;
        float before = reached > 0 ? Math.Min(Room, (to - from) / 2) : 0, behind = Math.Min(Room, to - from - before);
        float target = Math.Clamp(from + (to - from) * progress, from + before, to - behind);
        Tweens.Kill(this);
        Tween.Number(_place, target, Seconds, place =>
        {
            MoveTo(place);
            onMoved();
        }).Ease(Ease.InOutCubic).Id(this).Link(Object);
    }

    protected override void OnEnabled() => MoveTo(_place);

    private void MoveTo(float place)
    {
        _place = place;
        prizes.way.GetPathPosition(place, worldSpace: true, out Vector3 position, out _, out _);
        cart.Position = position;
        float begin = prizes.usual[0];
        for (int i = 0; i < rails.Count; i++)
        {
            Vector2 size = rails[i].UiRect!.Size;
            bool turns = i % 2 == 1;
            float height = size.Y - 2 * HalfTrack, length = turns ? height * MathF.PI / 2 : size.X, part = Math.Clamp((place - begin) / length, 0, 1);
            rails[i].FillAmount = turns && part is > 0 and < 1 ? (HalfTrack + height * (1 - MathF.Cos(MathF.PI * part)) / 2) / size.Y : part;
            begin += length;
        }
    }
}
