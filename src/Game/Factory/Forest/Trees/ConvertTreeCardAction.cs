using BrackwenTreeSystem;
using Varrow.Idle;

/// <summary>The player has the tree already and gets something else for the cards.</summary>
public sealed class ConvertTreeCardAction : AmountAction, ITreeKindAction
{
    public TreeKind? Tree { get; private set; }

    public static ConvertTreeCardAction GetReusable(World world, TreeKind tree, double amount)
    {
        ConvertTreeCardAction action = Get<ConvertTreeCardAction>(world, amount);
        action.Tree = tree;
        return action;
    }
}
