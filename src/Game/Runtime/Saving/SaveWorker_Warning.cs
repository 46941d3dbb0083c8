using GameFrameworkV1;
using Varrow;

namespace Brackwen;

/// <summary>Tells the player what of a save could not be read, when the game can't be saved, and when it can again.</summary>
public sealed class SaveWorker_Warning : AssetContentSaveless
{
    private bool _hasWarned, _hasLost;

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
        if (_hasWarned || PopupController.Instance is not { } popups) return;
        _hasWarned = true;
        popups.Show<AlertPopup>(data: Notice("Saving/Fails"));
    }

    private void Reassure()
    {
        if (!_hasWarned) return;
        _hasWarned = false;
        CommonUI2.Current?.QueueSimpleNoticeText(T._("Saving/Works again"));
    }

    private static AlertPopupData Notice(string text) =>
        new() { TitleText = T._("General/Oops"), MessageText = T._(text), YesText = T._("General/OK"), HasNoButton = false };
}
