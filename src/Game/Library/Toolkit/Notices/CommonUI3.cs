using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using Pooling = OstrelExtra.Pooling.Pooling;

/// <summary>Lets a view of something hover for a moment, such as an item that was found.</summary>
public sealed class CommonUI3 : SingletonMono<CommonUI3>
{
    public Transform? spawnParent;

    /// <summary>The view rises, fades and goes back to its pool. Callers may add to what is returned.</summary>
    /// <param name="template">A view of that kind of data.</param>
    /// <param name="pos">In the world; the place of this object if left out.</param>
    public Sequence SpawnHovering<T>(T data, SceneComponent template, Vector3? pos = null)
    {
        SceneComponent view = (SceneComponent)SpawnView(data, template, pos ?? Transform.Position);
        Transform place = view.Transform;
        UiGroup group = view.Object.GetOrAdd<UiGroup>();
        group.Opacity = 0;
        place.LocalScale = Vector3.Zero;
        return Tween.Sequence().Id(place).Link(view.Object)
            .Append(place.TweenScale(1, 0.25f))
            .Join(group.TweenOpacity(1, 0.2f))
            .Join(Rise(100, 0.8f).Ease(Ease.OutCubic))
            .Append(group.TweenOpacity(0, 0.25f))
            .Join(Rise(150, 0.2f))
            .OnCompleted(() => DespawnView((IView)view));

        Tween<Vector3> Rise(float height, float duration) => place.TweenLocalMove(Vector3.Up * height, duration).Relative();
    }

    public IView<T> SpawnView<T>(T data, SceneComponent template, Vector3 pos)
    {
        SceneComponent copy = Pooling.Spawn(template, spawnParent) ?? throw new ArgumentNullException(nameof(template));
        copy.Transform.Position = pos;
        IView<T> view = (IView<T>)copy;
        view.Setup(data);
        return view;
    }

    public void DespawnView(IView view)
    {
        view.TearDown();
        Pooling.DespawnOrDestroy(view as SceneComponent);
    }
}
