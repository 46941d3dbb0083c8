using Engine;
using KZRA.Core.MVC;

namespace Varrow;

/// <summary>
/// A view whose data type is known only while the game runs: a <see cref="LifeCycleView{TData}"/>, else a <see cref="View{T}"/>.
/// </summary>
public sealed class LifeCycleViewDynamic
{
    private LifeCycleViewDynamic(SceneComponent target, Type dataType) => (Target, DataType) = (target, dataType);

    public SceneComponent Target { get; }
    public Type DataType { get; }

    /// <summary>The view on an object; null if it has none.</summary>
    public static LifeCycleViewDynamic? Of(SceneObject? owner)
    {
        if (owner?.Get<ILifeCycleView>() is { } lifeCycleView) return new((SceneComponent)lifeCycleView, lifeCycleView.DataType);
        if (owner?.GetGenericComponent(typeof(View<>)) is not { } view) return null;
        return new(view, ReflectionUtils.GetGenericArgument(view.GetType(), typeof(View<>))!);
    }

    public void Setup(object? data)
    {
        if (Target is ILifeCycleView view) view.SetupGeneric(data);
        else ((IView)Target).SetupGeneric(data);
    }

    public void TearDown()
    {
        if (Target is ILifeCycleView view) view.TearDown();
        else ((IView)Target).TearDown();
    }
}
