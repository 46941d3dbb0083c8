/*
 * Holds a list of recipes and hands the same list to the composition as its children.
 */
using OstrelExtra.Composition;

namespace ItemCrafting;

public sealed class RecipeContainer : ComposedSO
{
    public List<Recipe> recipes = [];

    public IReadOnlyList<Recipe> Recipes => recipes;

    protected override IEnumerable<IComposable> GenerateChildren() => recipes;
}
