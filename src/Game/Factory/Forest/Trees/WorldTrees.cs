using BrackwenTreeSystem;

public static class WorldTrees
{
    extension(WorldCompositions compositions)
    {
        /// <summary>All kinds of trees of the world.</summary>
        public TreeSystem TreeSystem => compositions.WorldIfAny?.Part<TreeSystem>()!;
    }
}
