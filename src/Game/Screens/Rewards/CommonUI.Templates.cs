using Engine;

public sealed partial class CommonUI
{
    // What flies to a counter, or bursts where there is none: an image on the template's root lets it fade.
    public SceneObject? flyingCashTemplate;
    public SceneObject? flyingGemTemplate;
    public SceneObject? flyingBizTemplate;
    public SceneObject? flyingReputationTemplate;
    public SceneObject? flyingBlueprintTemplate;
    public SceneObject? flyingPassPointTemplate;
    public SceneObject? flyingVillageCoinTemplate;
    public SceneObject? flyingEggTemplate;
    public SceneObject? flyingTicketTemplate;
    public SceneObject? flyingNailsTemplate;
    public SceneObject? flyingPaintTemplate;
    public SceneObject? flyingGlassTemplate;
    public SceneObject? flyingMinigameLife;
    public SceneObject? flyingHalloweenCandy;
    public SceneObject? flyingHalloweenPumpkin;
    public SceneObject? flyingXmasSnowflake;
    public SceneObject? flyingDice;
    public SceneObject? flyingXmasToken;
    public SceneObject? flyingOrderCoinTemplate;
    public SceneObject? x2SpeedTemplate;
    public SceneObject? x4SpeedTemplate;
    public SceneObject? flashsaleTemplate;
    public SceneObject? x2OrderCoinTemplate;
    public SceneObject? x4OrderCoinTemplate;
    public SceneObject? grandPointTemplate;
    public SceneObject? gearTemplate;

    /// <summary>Takes the picture of any reward that has no template of its own.</summary>
    public SceneObject? flyingRewardTemplate;

    /// <summary>Each image below its root is a card of its own.</summary>
    public SceneObject? flyingCardTemplate;

    /// <summary>A badge that grows and shrinks again.</summary>
    public SceneObject? flyingPremiumPass;

    // Cards that are held up for a moment.

    /// <summary>An image on the place "picture" shows the kind of chest, a label on the place "amount" how many.</summary>
    public SceneObject? flyingChestTemplate;

    /// <summary>Whose cards the player got, and how many; the same for trees.</summary>
    public ChestRewardView? flyingSupervisorTemplate, flyingTreeCardTemplate;
    public SceneObject? flyingTimeTravel;

    /// <summary>Shows a text for a moment; how it moves meanwhile is its own affair.</summary>
    public SceneObject? amountTextTemplate;
}
