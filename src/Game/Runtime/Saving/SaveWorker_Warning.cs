using GameFrameworkV1;
using Varrow;

namespace Brackwen;

/// <summary>Tells the player when the game can't be saved, and when it can again.</summary>
public sealed class SaveWorker_Warning : AssetContentSaveless
{
    private bool _hasWarned;

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(SaveLoadStatics.OnSaveFailed, Warn);
        Listen(SaveLoadStatics.OnSaveFinished, Reassure);
    }

    private void Warn()
    {
        if (_hasWarned || PopupController.Instance is not { } popups) return;
        _hasWarned = true;
        popups.Show<AlertPopup>(data: new AlertPopupData
        {
            TitleText = T._("General/Oops"), MessageText = T._("Saving/Fails"), YesText = T._("General/OK"), HasNoButton = false,
        });
    }

    private void Reassure()
    {
        if (!_hasWarned) return;
        _hasWarned = false;
        CommonUI2.Current?.QueueSimpleNoticeText(T._("Saving/Works again"));
    }
}
