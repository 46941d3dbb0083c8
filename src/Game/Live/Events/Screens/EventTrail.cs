using Engine;
using OstrelExtra.Pathing;

namespace GameEvent_2024;

/// <summary>Rails that lead from prize to prize, with the player's cart on them.</summary>
public sealed class EventTrail : SceneComponent
{
    private const float Seconds = 0.8f;

    /// <summary>The least distance that the cart keeps from the prize behind it and from the next one.</summary>
    private const float Room = 96;

    [Needed] public Transform cart = null!;
    [Needed] public SimplePath way = null!;

    /// <summary>The pieces that light up behind the cart: straight ones and curves in turn. The curves fill from above.</summary>
    public List<UiImage> rails = [];

    /// <summary>How far along the way each prize stands.</summary>
    public List<float> prizes = [];

    private float _place;

    /// <summary>Prizes that the cart has come to.</summary>
    public int ReachedCount => prizes.Count(prize => prize <= _place);

    /// <param name="progress">The part of the way from the last prize that is reached to the next, 0 to 1.</param>
    /// <param name="onMoved">Called on the way.</param>
    public void RollTo(int reached, float progress, Action onMoved)
    {
        float from = reached > 0 ? prizes[reached - 1] : 0, to = reached < prizes.Count ? prizes[reached] : from;
        float target = reached < prizes.Count ? Math.Clamp(from + (to - from) * progress, reached > 0 ? from + Room : 0, Math.Max(from, to - Room)) : from;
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
        way.GetPathPosition(place, worldSpace: true, out Vector3 position, out _, out _);
        cart.Position = position;
        float begin = prizes[0];
        for (int i = 0; i < rails.Count; i++)
        {
            Vector2 size = rails[i].UiRect!.Size;
            bool turns = i % 2 == 1;
            float length = turns ? size.Y * MathF.PI / 2 : size.X, part = Math.Clamp((place - begin) / length, 0, 1);
            rails[i].FillAmount = turns ? (1 - MathF.Cos(MathF.PI * part)) / 2 : part;
            begin += length;
        }
    }
}
