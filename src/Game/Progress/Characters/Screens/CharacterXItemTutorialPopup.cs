using CharacterXItem;
using Engine;
using KZRA.Core.MVC;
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

/// <summary>
/// Brings the first bag when the clothes have opened, unless the player hears of something else in this visit. Who leaves it lying finds it
/// again after the next start. Who has opened it stands before the mirror.
/// </summary>
public sealed class CharacterXItemTutorialRequester : View<CharacterXItem.CharacterXItem>
{
    /// <summary>The bag's part of the lesson.</summary>
    [Needed] public TutorialPhase phase = null!;

    [Needed] public TutorialStep lesson = null!;

    private bool _hasRequested;

    protected override void Follow(CharacterXItem.CharacterXItem data)
    {
        _hasRequested = false;
        Listen(phase.OnShow, TryRequest);
        Listen(phase.OnComplete, LeadToMirror);
        Listen(data.Available, TryRequest);
        Listen(TutorialView.OnSpeech, TryRequest);
        TryRequest();
    }

    private void LeadToMirror() => this.WaitUntil(() => PopupQueuer.IsPlayerFree && Data is { inventory.Items.Count: > 0 },
        () => PopupController.Open<CharacterXItemPopup>(new CharacterXItemAttempt(Data!)));

    private void TryRequest()
    {
        if (_hasRequested || !phase.IsShowing || !lesson.manager.MaySpeak(lesson) || Data is not { Available.IsAvailable: true } character
            || PopupQueuer.Instance.HasQueuedAny(static entry => entry.type == typeof(CharacterXItemTutorialPopup))
            || PopupController.Opened.Any(static popup => popup is CharacterXItemTutorialPopup)) return;
        _hasRequested = true;
        lesson.manager.Hear(lesson);
        PopupQueuer.Instance.Queue(new(typeof(CharacterXItemTutorialPopup))
        {
            data = new CharacterXItemTutorialPopup.Data(phase, character), showInTutorial = true,
        });
    }
}
