using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Pooling;

/// <summary>Shows things that hover over the screen for a moment.</summary>
public sealed partial class CommonUI3 : SingletonMono<CommonUI3>
{
    public Transform? spawnParent;

    /// <summary>A view from the pool of its template, at a place in the world.</summary>
    public View<T> SpawnView<T>(T data, View<T> template, Vector3 pos)
    {
        View<T> view = Pooling.Spawn(template, spawnParent)!;
        view.Transform.Position = pos;
        view.Setup(data);
        return view;
    }

    /// <summary>Lets a view grow, rise and fade. More can be added to what it answers.</summary>
    /// <param name="template">With a group at its root.</param>
    /// <param name="pos">Where it appears; at this object, if left out.</param>
    /// <param name="preProcess">Takes the view before it is seen.</param>
    public Sequence SpawnHovering<T>(T data, View<T> template, Vector3? pos = null, Action<View<T>>? preProcess = null)
    {
        View<T> view = SpawnView(data, template, pos ?? Transform.Position);
        preProcess?.Invoke(view);
        Transform place = view.Transform;
        UiGroup group = view.Get<UiGroup>()!;
        group.Opacity = 0;
        place.LocalScale = default;
        return Tween.Sequence()
            .Append(place.TweenScale(1, 0.25f)).Join(group.TweenOpacity(1, 0.2f)).Join(Rise(place, 100, 0.8f).Ease(Ease.OutCubic))
            .Append(group.TweenOpacity(0, 0.25f)).Join(Rise(place, 150, 0.2f))
            .Id(place).Link(view).OnCompleted(() => DespawnView(view));
    }

    private static Tween<Vector3> Rise(Transform place, float height, float duration) =>
        place.TweenLocalMove(new(0, height, 0), duration).Relative();

    private static void DespawnView(View view)
    {
        view.TearDown();
        Pooling.DespawnOrDestroy(view);
    }
}
