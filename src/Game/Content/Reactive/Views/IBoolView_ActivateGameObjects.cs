using Engine;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Shows some objects while a flag is set, and others while it is not.</summary>
public sealed class IBoolView_ActivateGameObjects : View<IBool>
{
    public List<SceneObject> normals = [];
    public List<SceneObject> inverts = [];

    protected override void Follow(IBool data, bool follow)
    {
        data.Follow(Refresh, follow);
        if (follow) Refresh();
    }

    private void Refresh()
    {
        foreach (SceneObject shown in normals) shown.Active = Data!.Value;
        foreach (SceneObject shown in inverts) shown.Active = !Data!.Value;
    }
}
