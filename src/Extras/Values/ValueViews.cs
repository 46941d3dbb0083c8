/*
 * Connects flags and conditions to the scene. AObjectActivator switches two lists of objects in
 * opposite ways whenever its flag reports a change, IBoolWithSetView writes to a flag, and
 * IConditionView passes on the parts of a condition for others to read.
 */
using Engine;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Shows some objects while a flag is set, and others while it is not.</summary>
public abstract class AObjectActivator<T> : View<T> where T : IBool
{
    public List<SceneObject> normals = [];
    public List<SceneObject> inverts = [];

    protected override void Follow(T data)
    {
        Listen(data, Refresh);
        // Listening alone would leave the objects as they were until the first change.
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
    /// <summary>
    /// Does nothing while the view has no data.
    /// </summary>
    public void ToggleValue() => Data?.SetValue(!Data.Value);

    public void SetTrue() => Data?.SetValue(true);

    public void SetFalse() => Data?.SetValue(false);
}

public sealed class IConditionView : View<ICondition>
{
    public IBool? IsMet => Data?.IsMet;

    public IString? ConditionString => Data?.ConditionString;
}
