using Engine;
using KZRA.Core.MVC;
using KZRA.Core.Reflection;

namespace GameFrameworkV1;

/// <summary>Shows a value and follows it.</summary>
public abstract class ReactiveView<T> : View<T> where T : IReactive
{
    protected override void Follow(T data) => Listen(data, TriggerChanged_Dynamic);
}

public sealed class INumberView : ReactiveView<INumber>
{
    public double Value => Data?.Value ?? 0;
}

public sealed class IBoolView : ReactiveView<IBool>, IValueProvider<bool>
{
    public bool Value => Data?.Value ?? false;

    public bool GetValue() => Value;
}

/// <summary>Shows some objects while a flag is set, and others while it is not.</summary>
public abstract class AObjectActivator<T> : View<T> where T : IBool
{
    public List<SceneObject> normals = [];
    public List<SceneObject> inverts = [];

    protected override void Follow(T data)
    {
        Listen(data, Refresh);
        Refresh();
    }

    private void Refresh()
    {
        foreach (SceneObject shown in normals) shown.Active = Data!.Value;
        foreach (SceneObject shown in inverts) shown.Active = !Data!.Value;
    }
}

/// <inheritdoc/>
public sealed class IBoolView_ActivateGameObjects : AObjectActivator<IBool>;

/// <summary>Lets buttons set a flag.</summary>
public sealed class IBoolWithSetView : View<IBoolWithSet>
{
    public void ToggleValue() => Data?.SetValue(!Data.Value);

    public void SetTrue() => Data?.SetValue(true);

    public void SetFalse() => Data?.SetValue(false);
}

public sealed class IConditionView : View<ICondition>
{
    public IBool? IsMet => Data?.IsMet;

    public IString? ConditionString => Data?.ConditionString;
}
