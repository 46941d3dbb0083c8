using Engine;
using KZRA.Core.MVC;

namespace Brackwen.ForestFeature;

/// <summary>Switches what belongs to a tree by its state.</summary>
public sealed class Forest2TreeView_ActivateObjects : View<Forest2Tree>
{
    /// <summary>Objects to show while the tree is grown up and stands, and those to hide then.</summary>
    public List<SceneObject> maturedNormals = [], maturedInverts = [];

    /// <summary>Objects to show while the tree is chopped through but not felled yet, and those to hide then.</summary>
    public List<SceneObject> standingLogNormals = [], standingLogInverts = [];

    protected override void Follow(Forest2Tree data)
    {
        Listen(data.OnMajorChanged, Refresh);
        Listen(data.OnChop, Refresh);
        Refresh(data);
    }

    private void Refresh(Forest2Tree tree)
    {
        bool isLog = tree is { IsMatured: true, HP: <= 0 }, isTree = tree is { IsMatured: true, HP: > 0 };
        Switch(maturedNormals, isTree);
        Switch(maturedInverts, !isTree);
        Switch(standingLogNormals, isLog);
        Switch(standingLogInverts, !isLog);
    }

    private static void Switch(List<SceneObject> objects, bool active)
    {
        foreach (SceneObject thing in objects)
            if (thing.Exists() && thing.Active != active) thing.Active = active;
    }
}
