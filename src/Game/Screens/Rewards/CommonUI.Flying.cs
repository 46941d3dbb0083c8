using Engine;
using KZRA.Core;
using OstrelExtra.MonoAnim;

// How icons move. Each is hidden until its turn comes, and goes back to its pool by itself.
public sealed partial class CommonUI
{
    /// <summary>What a counter does when an icon reaches it: its animations of this tag run.</summary>
    public const string GainTag = "gain";

    /// <summary>When the fastest icon can be there.</summary>
    private const float FirstArrival = 1;

    /// <summary>When the counter has counted all of them, and was read.</summary>
    private const float LastArrival = 2.5f;

    /// <summary>Icons burst out of a place and fly together to another.</summary>
    /// <param name="burstRadius">How far they spread first.</param>
    /// <param name="wait">The caller starts the flight: it comes back paused.</param>
    /// <param name="onReached">Called once, when the first icon arrives.</param>
    /// <param name="preProcessEach">Takes every icon before it is seen.</param>
    /// <param name="counter">Reacts to every icon that arrives.</param>
    public Sequence SpawnFlying(
        SceneObject? template, Vector3 start, Vector3 end, int count, float burstRadius, bool wait = false, Action? onSpawned = null,
        Action? onReached = null, Action<SceneObject>? preProcessEach = null, Transform? counter = null)
    {
        onSpawned?.Invoke();
        if (count > 0)
        {
            counter?.GetInParents<CurrentWorldCurrencyView>()?.WaitFor(FirstArrival);
            counter?.GetInParents<CurrencyHeaderItem>()?.Light(LastArrival);
        }
        bool anyReached = false;
        Vector3 from = ToFlyingParent(start), to = ToFlyingParent(end);
        Sequence all = Tween.Sequence();
        for (int i = 0; i < count && SpawnIcon(template, from) is { } icon; i++)
        {
            preProcessEach?.Invoke(icon);
            Vector2 spread = GameRandom.InsideUnitDisc * burstRadius;
            all.Insert(0, Appear(icon)
                .Join(icon.Transform.TweenLocalMove(spread, GameRandom.Range(0.4f, 0.6f)).Relative().Ease(Ease.OutQuart))
                .Append(icon.Transform.TweenLocalMove(to, GameRandom.Range(0.4f, 0.6f)).Ease(Ease.InQuad))
                .Call(() => Arrive(icon)));
        }
        all.IsPaused = wait;
        return all;

        void Arrive(SceneObject icon)
        {
            Despawn(icon);
            if (counter.Exists()) MonoAnimRunner.Iterate(counter.Object, GainTag, false, static anim => anim.Run());
            if (anyReached) return;
            anyReached = true;
            onReached?.Invoke();
        }
    }

    /// <summary>Icons spread around a place and fade: for what has no counter.</summary>
    /// <param name="templates">Each icon is a copy of any of these.</param>
    public Sequence Burst(int count, Vector3 start, params IReadOnlyList<SceneObject?> templates) => Burst(count, start, templates, null);

    private Sequence Burst(int count, Vector3 start, IReadOnlyList<SceneObject?> templates, Action<SceneObject>? preProcessEach)
    {
        Vector3 from = ToFlyingParent(start);
        Sequence all = Tween.Sequence();
        for (int i = 0; i < count && templates.Count > 0; i++)
        {
            Vector3 offset = GameRandom.InsideUnitSphere * 40;
            offset.Z = 0;
            if (SpawnIcon(templates.GetRandom(), from + offset) is not { } icon) break;
            preProcessEach?.Invoke(icon);
            Vector3 end = icon.Transform.LocalPosition + offset.Normalized * GameRandom.Range(100, 250);
            Sequence one = Appear(icon).Append(icon.Transform.TweenLocalMove(end, 0.7f).Ease(Ease.OutQuart));
            if (icon.Get<UiImage>() is { } image)
            {
                image.SetAlpha(1);
                one.Join(image.TweenOpacity(0, 0.7f).Ease(Ease.InQuart)).Call(() => image.SetAlpha(1));
            }
            all.Insert(0, one.Call(() => Despawn(icon)));
        }
        return all;
    }

    /// <summary>A badge grows, stays for half a second and shrinks.</summary>
    public Sequence Zoom(SceneObject? template, Vector3 start)
    {
        Sequence zoom = Tween.Sequence();
        if (Spawn(template, flyingParent) is not { } badge) return zoom;
        Transform place = badge.Transform;
        UiGroup group = badge.GetOrAdd<UiGroup>();
        place.LocalPosition = ToFlyingParent(start);
        place.LocalScale = Vector3.Zero;
        group.Opacity = 0;
        return zoom.Link(badge)
            .Append(place.TweenScale(1, 0.3f).Ease(Ease.OutBack))
            .Join(group.TweenOpacity(1, 0.25f))
            .Pause(0.5f)
            .Append(place.TweenScale(0, 0.15f))
            .Join(group.TweenOpacity(0, 0.1f))
            .Call(() =>
            {
                Despawn(badge);
                place.LocalScale = Vector3.One;
                group.Opacity = 1;
            });
    }

    private Vector3 ToFlyingParent(Vector3 world)
    {
        Vector3 local = flyingParent?.PointFromWorld(world) ?? world;
        return new(local.X, local.Y, 0);
    }

    /// <summary>A hidden icon, a little smaller or tilted than the next. Null, and a line in the log, without a template.</summary>
    private SceneObject? SpawnIcon(SceneObject? template, Vector3 position)
    {
        if (Spawn(template, flyingParent) is not { } icon) return null;
        icon.Active = false;
        icon.Transform.LocalPosition = position;
        icon.Transform.LocalScale = Vector3.One * GameRandom.Range(0.8f, 1);
        icon.Transform.LocalEulerAngles = new(0, 0, GameRandom.Range(-30f, 30f));
        return icon;
    }

    /// <summary>What follows on it dies with the icon.</summary>
    private static Sequence Appear(SceneObject icon) => Tween.Sequence().Link(icon)
        .Call(() => icon.Active = true)
        .Append(icon.Transform.TweenScale(icon.Transform.LocalScale, 0.2f).From(Vector3.Zero));
}
