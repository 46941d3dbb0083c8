using Engine;
using Items;
using OstrelExtra.Composition;

namespace Items
{
    /// <summary>Says which kinds of things will do.</summary>
    public abstract class ItemFilter : AuthoredAsset
    {
        public abstract bool IsFilterMatch(ItemConfig config);
    }
}

namespace ItemCrafting
{
    /// <summary>What it takes to make something.</summary>
    public sealed class Recipe : ComposedSO
    {
        [Needed] public ItemConfig result = null!;
        public List<RecipeMaterial> materials = [];

        public ItemConfig Result => result;

        public IReadOnlyList<RecipeMaterial> Materials => materials;
    }

    public sealed class RecipeMaterial
    {
        /// <summary>The one thing that will do.</summary>
        public ItemConfig? specific;

        /// <summary>What will do, if nothing specific is needed.</summary>
        public ItemFilter? filter;

        public double quantity = 1;

        public double Quantity => quantity;

        public bool IsMatch(ItemConfig config) => specific != null ? specific == config : filter?.IsFilterMatch(config) ?? false;
    }

    /// <summary>Which recipe the player learns from which blueprint.</summary>
    public sealed class RecipeXItemSystem : ComposedSO
    {
        public List<RecipeXItem> recipeXItems = [];

        public Recipe? GetRecipe(ItemConfig config) => recipeXItems.Find(entry => entry.item == config)?.recipe;

        public sealed class RecipeXItem
        {
            [Needed] public Recipe recipe = null!;
            [Needed] public ItemConfig item = null!;
        }
    }
}
