using Engine;

namespace Varrow;

/// <summary>Knows the popups of one canvas by their classes, and shows them.</summary>
public abstract partial class AbstractPopupController : SceneComponent, PopupContainer.IListener, IEscapeResponder, IValueTrigger
{
    private const float DoubleTapSeconds = 0.25f, EscapeBlockSeconds = 0.4f;

    private static readonly string[] Categories = ["PopupShowing"];

    /// <summary>
    /// All popups are made before they are needed, so that none keeps the player waiting. A few are made when the controller wakes; those of whole
    /// folders one by one, by <see cref="Prepare"/>.
    /// </summary>
    public bool earlyPopupInstantiation = true;

    public EscapeBehavior escapeBehavior = new();

    /// <summary>The popups it can show: objects of the scene, or templates.</summary>
    public List<Popup> popups = [];

    public List<PopupPrefabsContainer> popupPrefabContainers = [];
    public Events events = new();

    [RunState] private static readonly List<AbstractPopupController> All = [];

    private PopupContainer? _container;

    public event Action<int, double>? ValueChanged;

    /// <summary>The controller that woke last.</summary>
    public static AbstractPopupController? AnyController => All.LastOrDefault();

    /// <summary>A popup of any of them is open.</summary>
    public static bool IsAnyShowing => AnyShowing != null;

    /// <summary>The popup on top; null if none is open.</summary>
    public static Popup? AnyShowing => All.Find(static controller => controller.Container.Current != null)?.Container.Current;

    /// <summary>Lies beside the controller.</summary>
    public PopupContainer Container => _container ??= Object.GetOrAdd<PopupContainer>();

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    /// <inheritdoc cref="Show(Popup, bool, object, bool, bool)"/>
    public void Show<T>(bool animated = true, object? data = null, bool dismissCurrent = false, bool pauseCurrent = true) where T : Popup =>
        Show(typeof(T), animated, data, dismissCurrent, pauseCurrent);

    /// <inheritdoc cref="Show(Popup, bool, object, bool, bool)"/>
    public void Show(Type type, bool animated = true, object? data = null, bool dismissCurrent = false, bool pauseCurrent = true)
    {
        if (FindPopup(type) is not { } popup)
        {
            Log.Error($"No popup of type {type} found on {Name} ({GetType()})", this);
            return;
        }
        // The second tap of the player who opened it is not meant for it.
        if (animated) BlockUIStatics.RegisterTemporaryInvisibleBlocker(this, (float)(DoubleTapSeconds - Input.SincePress));
        Container.Show(popup, animated, data, dismissCurrent, pauseCurrent);
    }

    /// <param name="popup">The popup, or a template of one.</param>
    /// <param name="dismissCurrent">Closes the popup on top, if that can be closed.</param>
    /// <param name="pauseCurrent">Hides the popup on top until this one is closed.</param>
    public void Show(Popup popup, bool animated = true, object? data = null, bool dismissCurrent = false, bool pauseCurrent = true) =>
        Container.Show(popup.Object.IsTemplate ? MakeInstance(popup) : Unused(popup), animated, data, dismissCurrent, pauseCurrent);

    /// <inheritdoc cref="Popup.Rehearse"/>
    /// <returns>False if it was only made: to open it, too, takes too long for the same frame. Call again in another one.</returns>
    public bool Rehearse(Popup template)
    {
        Type type = template.GetType();
        if (!_isCollected && !_type2Popup.ContainsKey(type))
        {
            Keep(template, type);
            return false;
        }
        Popup popup = _type2Popup.GetValueOrDefault(type) ?? MakeInstance(template);
        if (!Container.Popups.Contains(popup)) popup.Rehearse();
        if (popup.IsInstance) popup.Object.Destroy();
        return true;
    }

    /// <summary>The back key closes the popup on top, unless that decides for itself.</summary>
    public virtual bool HandleEscape()
    {
        if (Container.Current is not { } current) return false;
        bool isBusy = current.VisibleRatio < 1 || BlockUIStatics.IsBlocking || BlockUIStatics.IsInvisibleBlocking;
        if (isBusy || escapeBehavior.blockEscapeIfPopupExists || !current.DismissByBackey) return true;
        BlockUIStatics.RegisterTemporaryInvisibleBlocker(this, EscapeBlockSeconds);
        if (current is IEscapeResponder responder) return responder.HandleEscape();
        current.Dismiss(true);
        return true;
    }

    public double GetValue(int category) => Container.Current == null ? 0 : 1;

    string IValueTrigger.GetDescription(int category, double value) => "";

    (bool, string) IValueTrigger.Validate(int category, double value) => (true, "Good");

    protected override void OnCreated()
    {
        All.Add(this);
        Container.Listener = this;
        if (popupPrefabContainers.Count > 0) return;
        CollectPopups();
        while (earlyPopupInstantiation && MakeNext()) { }
    }

    protected override void OnDestroyed() => All.Remove(this);

    void PopupContainer.IListener.OnBeginShow(PopupContainer container, Popup popup)
    {
        events.onBeginShow?.Invoke(container, popup);
        ValueChanged?.Invoke(0, GetValue(0));
    }

    void PopupContainer.IListener.OnShown(PopupContainer container, Popup popup) => events.onShown?.Invoke(container, popup);

    void PopupContainer.IListener.OnPaused(PopupContainer container, Popup popup) => events.onPaused?.Invoke(container, popup);

    void PopupContainer.IListener.OnResumed(PopupContainer container, Popup popup) => events.onResumed?.Invoke(container, popup);

    void PopupContainer.IListener.OnResumedActive(PopupContainer container, Popup popup) =>
        events.onResumedActive?.Invoke(container, popup);

    void PopupContainer.IListener.OnBeginDismiss(PopupContainer container, Popup popup) => events.onBeginDismiss?.Invoke(container, popup);

    void PopupContainer.IListener.OnDismissed(PopupContainer container, Popup popup)
    {
        events.onDismissed?.Invoke(container, popup);
        ValueChanged?.Invoke(0, GetValue(0));
    }

    public sealed class EscapeBehavior
    {
        /// <summary>The back key closes nothing, and does nothing else either, while there is a popup.</summary>
        public bool blockEscapeIfPopupExists;
    }

    public sealed class Events
    {
        public DesignerEvent<PopupContainer, Popup>? onBeginShow, onShown, onPaused, onResumed, onResumedActive, onBeginDismiss,
            onDismissed;
    }
}
