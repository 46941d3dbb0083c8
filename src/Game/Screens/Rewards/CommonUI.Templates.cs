using Engine;

public sealed partial class CommonUI
{
    /// <summary>
    /// An icon that flies to a counter, or bursts where there is none. It takes the picture of the reward; an image on its root lets it fade.
    /// </summary>
    public SceneObject? flyingRewardTemplate;

    /// <summary>Each image below its root is a card of its own.</summary>
    public SceneObject? flyingCardTemplate;

    /// <summary>A badge that grows and shrinks again.</summary>
    public SceneObject? flyingPremiumPass;

    // Cards that are held up for a moment.

    /// <summary>An image on the place "picture" shows what it is, a label on the place "amount" how many.</summary>
    public SceneObject? flyingChestTemplate;

    /// <summary>Show whose cards the player got and how many: a manager's, or a tree's.</summary>
    public ChestRewardView? flyingSupervisorTemplate, flyingTreeCardTemplate;

    /// <summary>Shows a text for a moment; how it moves meanwhile is its own affair.</summary>
    public SceneObject? amountTextTemplate;
}
