using Engine;
using KZRA.Core.MVC;

namespace Interactable;

public sealed class IDynamicBoolView : View<IDynamicBool>
{
    public bool IsTrue => Data?.IsTrue ?? false;

    protected override void Follow(IDynamicBool data, bool follow)
    {
        if (follow) data.OnChanged += OnChanged;
        else data.OnChanged -= OnChanged;
    }

    private void OnChanged(IDynamicBool changed) => TriggerChangedAll();
}

/// <summary>Shows some objects while a flag is set, and others while it is not.</summary>
public sealed class IDynamicBoolView_ActivateGameObjects : View<IDynamicBool>
{
    public List<SceneObject> normals = [];
    public List<SceneObject> inverts = [];

    protected override void Follow(IDynamicBool data, bool follow)
    {
        if (follow) data.OnChanged += Refresh;
        else data.OnChanged -= Refresh;
        if (follow) Refresh(data);
    }

    private void Refresh(IDynamicBool data)
    {
        bool isTrue = data.IsTrue;
        foreach (SceneObject shown in normals) shown.Active = isTrue;
        foreach (SceneObject shown in inverts) shown.Active = !isTrue;
    }
}
