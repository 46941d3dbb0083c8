using Brackwen.ForestFeature;
using Varrow;

namespace KZRA.Supports.Redirecting;

// Where features send the player, and the steps that lead there.

public sealed record RedirectTarget_OpenPopupOnly(Type PopupType, object? GenericPopupData = null, bool DismissCurrent = false) : IRedirectTarget;

public sealed record RedirectTarget_OpenPopupAndSwitchTab(Type PopupType, string TabId, object? GenericPopupData = null) : IRedirectTarget;

/// <param name="Popup">Null for the one that is open.</param>
/// <param name="TabId">Null for the tab that is open.</param>
/// <param name="GenericData">What the player should see there.</param>
public sealed record RedirectTarget_OpenPopupAndSwitchTabAndScroll(Type? Popup, string? TabId, object? GenericData,
    object? GenericPopupData = null) : IRedirectTarget;

public sealed record RedirectTarget_OpenSheet(ISheetData SheetData) : IRedirectTarget;

/// <summary>Leads into the forest, then to the list of its workers.</summary>
public sealed record RedirectTarget_HireWorkersMission(Forest2 ForestData, Type PopupType, string TabId) : IRedirectTarget;

/// <summary>Knows the way to targets of one class.</summary>
public abstract class RedirectBuilder<T> : IRedirectBuilder where T : class, IRedirectTarget
{
    public bool ShouldBuildFor(IRedirectTarget? target) => target is T;

    public IEnumerable<IRedirectStep> BuildSteps(IRedirectTarget target) => Build((T)target);

    protected abstract IEnumerable<IRedirectStep> Build(T target);
}

public sealed class RedirectBuilder_OpenPopup : RedirectBuilder<RedirectTarget_OpenPopupOnly>
{
    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_OpenPopupOnly target) =>
        [new RedirectStep_OpenPopup(target.PopupType, target.GenericPopupData, target.DismissCurrent)];
}

public sealed class RedirectBuilder_OpenPopupAndSwitchTab : RedirectBuilder<RedirectTarget_OpenPopupAndSwitchTab>
{
    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_OpenPopupAndSwitchTab target) =>
        [new RedirectStep_OpenPopup(target.PopupType, target.GenericPopupData), new RedirectStep_SwitchTab(target.TabId)];
}

public sealed class RedirectBuilder_OpenPopupAndSwitchTabAndScroll : RedirectBuilder<RedirectTarget_OpenPopupAndSwitchTabAndScroll>
{
    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_OpenPopupAndSwitchTabAndScroll target)
    {
        if (target.Popup != null) yield return new RedirectStep_OpenPopup(target.Popup, target.GenericPopupData);
        if (!string.IsNullOrEmpty(target.TabId)) yield return new RedirectStep_SwitchTab(target.TabId);
        if (target.GenericData != null) yield return new RedirectStep_ScrollAndNotice(target.GenericData);
    }
}

public sealed class RedirectBuilder_HireWorkersMission : RedirectBuilder<RedirectTarget_HireWorkersMission>
{
    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_HireWorkersMission target) =>
    [
        new RedirectStep_ClosePopup(), new RedirectStep_MoveCamToForest(1, target.ForestData),
        new RedirectStep_OpenPopup(target.PopupType), new RedirectStep_SwitchTab(target.TabId),
    ];
}

public sealed class RedirectBuilder_OpenSheet : RedirectBuilder<RedirectTarget_OpenSheet>
{
    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_OpenSheet target) => [new RedirectStep_OpenSheet(target.SheetData)];
}

public sealed class RedirectStep_OpenPopup : RedirectStep
{
    public RedirectStep_OpenPopup(Type popupType, object? genericPopupData = null, bool dismissCurrent = false) =>
        (PopupType, GenericPopupData, DismissCurrent) = (popupType, genericPopupData, dismissCurrent);

    public RedirectStep_OpenPopup(Popup popupPrefab, object? genericPopupData) : this(popupPrefab.GetType(), genericPopupData) => PopupPrefab = popupPrefab;

    public Type PopupType { get; }
    public object? GenericPopupData { get; }

    /// <summary>Closes the popup on top, in place of hiding it.</summary>
    public bool DismissCurrent { get; }

    /// <summary>A template of its own; null for the popup that the controller knows by its class.</summary>
    public Popup? PopupPrefab { get; }

    public bool IsWithPrefab => PopupPrefab != null;
}

public sealed class RedirectStep_SwitchTab(string tabId) : RedirectStep
{
    public string TabId => tabId;
}

public sealed class RedirectStep_ScrollAndNotice(object genericData) : RedirectStep
{
    /// <summary>What the player should see.</summary>
    public object GenericData => genericData;
}

public sealed class RedirectStep_OpenSheet(ISheetData sheetData) : RedirectStep
{
    public ISheetData SheetData => sheetData;
}

public sealed class RedirectStep_ClosePopup : RedirectStep;

/// <param name="forestData">Null for any.</param>
public sealed class RedirectStep_MoveCamToForest(float duration, Forest2? forestData) : RedirectStep
{
    public float Duration => duration;

    public Forest2? ForestData => forestData;
}
