using GameFrameworkV1;
using Varrow;

namespace Brackwen;

/// <summary>Tells the player what of a save could not be read, when the game can't be saved, and when it can again.</summary>
public sealed class SaveWorker_Warning : AssetContentSaveless
{
    private const float NoticeSeconds = 4;

    private AlertPopupData? _warning;
    private bool _hasLost;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(SaveLoadStatics.OnLoadFailed, () => _hasLost = true);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(SaveLoadStatics.OnSaveFailed, Warn);
        Listen(SaveLoadStatics.OnSaveFinished, Reassure);
        if (_hasLost) PopupQueuer.Instance.Queue(new PopupQueuer.Entry(typeof(AlertPopup)) { data = Notice("Saving/Lost a part"), showInTutorial = true });
    }

    private void Warn()
    {
        if (_warning != null || PopupController.Instance is not { } popups) return;
        _warning = Notice("Saving/Fails");
        popups.Show<AlertPopup>(data: _warning);
        // It hides all popups until everything in it is taken.
        if (ChestOpenScreen.HasCurrent && ChestOpenScreen.Current is { IsAnimating: true })
            CommonUI2.Current?.QueueSimpleNoticeText(new SimpleNoticeText { Text = T._("Saving/Fails now"), OverrideDuration = NoticeSeconds });
    }

    private void Reassure()
    {
        if (_warning == null) return;
        // Nobody may have answered it yet.
        PopupController.Opened.FirstOrDefault(popup => popup.PopupData == _warning)?.Dismiss(false);
        _warning = null;
        CommonUI2.Current?.QueueSimpleNoticeText(T._("Saving/Works again"));
    }

    private static AlertPopupData Notice(string text) =>
        new() { TitleText = T._("General/Oops"), MessageText = T._(text), YesText = T._("General/OK"), HasNoButton = false };
}
