using Engine;

namespace OstrelExtra.UI;

/// <summary>Which template a popup was made from, and how many of it there were before.</summary>
public readonly record struct PopupInstanceInfo(APopup? prefab, int index);

/// <param name="instantly">Without a motion, as in those that follow.</param>
/// <param name="closeCurrent">Closes the one on top before.</param>
/// <param name="overlayCurrent">Leaves the one on top in sight.</param>
/// <param name="keepAtBelow">Does not come to the front.</param>
/// <param name="pauseParams">For the one on top.</param>
public readonly record struct PopupOpenParams(
    bool instantly = false, bool closeCurrent = false, bool overlayCurrent = false, bool keepAtBelow = false,
    PopupPauseParams pauseParams = default);

public readonly record struct PopupPauseParams(bool instantly = false);

public readonly record struct PopupResumeParams(bool instantly = false);

/// <param name="resumeParams">For the one below.</param>
public readonly record struct PopupCloseParams(bool instantly = false, PopupResumeParams resumeParams = default);

/// <summary>What a popup is opened with.</summary>
public class PopupOpenData
{
    public EngineObject? genericObject;

    public static implicit operator PopupOpenData(EngineObject o) => new() { genericObject = o };
}
