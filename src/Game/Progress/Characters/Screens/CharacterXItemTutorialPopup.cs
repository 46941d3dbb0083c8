using Engine;
using Varrow;

/// <summary>The first bag: it opens the clothes.</summary>
public sealed class CharacterXItemTutorialPopup : MVCViewPopup<CharacterXItemTutorialPopup.Data>
{
    [Needed] public ChestCSO chest = null!;

    public sealed record Data(TutorialPhase TutorialPhase, CharacterXItem.CharacterXItem CharacterXItem);

    public Sprite? ChestIcon => chest.VisualConfig.RewardIcon;

    /// <summary>Done once, however often it is pressed.</summary>
    public void OnClaimPressed()
    {
        if (ViewData is { TutorialPhase: { IsCompleted: false } phase })
        {
            chest.AddAndQueueOneChest(static result => RewardCommons.SendAnalyticsEvent_ChestOpen(result, "characterxitem_tutorial_popup"));
            phase.Complete();
        }
        Dismiss(animated: false);
    }
}
