using Engine;
using KZRA.Supports.Redirecting;

namespace Brackwen.ForestFeature;

/// <summary>Fells and plants the trees of a forest where nobody works.</summary>
public sealed class ForestBench : SceneComponent
{
    [Needed] public Forest2 forest = null!;

    /// <summary>After two blows nothing holds a tree any more; the third brings it down.</summary>
    public void Chop()
    {
        if (forest.Trees.FirstOrDefault(static tree => tree.IsMatured) is not { } tree) return;
        if (tree.HP > 0) tree.Chop(tree.TreeKind!.Props.HPProp!.Value / 2);
        else tree.Cut();
    }

    public void Plant()
    {
        for (int i = 0; i < forest.Trees.Count; i++)
            if (forest.Trees[i].IsCut) forest.Replant(i);
    }

    /// <summary>Leads the player to the forest, and from there to its people.</summary>
    public void AskForWorkers() =>
        RedirectRegistry.Lead(new RedirectTarget_HireWorkersMission(forest, typeof(ForestPopup), "Workers"));
}
