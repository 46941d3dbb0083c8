using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.UI;
using Varrow;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Knows the popups of all canvases. There is one in the universe.</summary>
public sealed class GamePopupCSO : ComposedSO
{
    /// <summary>The controllers, from the uppermost canvas to the lowest.</summary>
    private readonly List<(int Priority, AbstractPopupController Controller)> _controllers = [];

    /// <summary>A popup has come or gone.</summary>
    public CallbackList<GamePopupCSO> OnGamePopupChanged { get; set; } = new();

    /// <summary>Null while there is no universe.</summary>
    public static GamePopupCSO? Instance => Universe.Instance?.UniversalCompositions?.GamePopups;

    private IEnumerable<PopupContainer> Containers =>
        _controllers.Select(static entry => entry.Controller.Container).OfType<PopupContainer>();

    /// <param name="priority">Lower ones lie on top; of equal ones, the first.</param>
    public void RegisterPopupController(AbstractPopupController controller, int priority)
    {
        UnregisterPopupController(controller);
        int place = _controllers.FindIndex(entry => entry.Priority > priority);
        _controllers.Insert(place < 0 ? _controllers.Count : place, (priority, controller));
        controller.ValueChanged += OnShowingChanged;
    }

    public void UnregisterPopupController(AbstractPopupController controller)
    {
        controller.ValueChanged -= OnShowingChanged;
        _controllers.RemoveAll(entry => entry.Controller == controller);
    }

    /// <summary>Whether any popup of that kind is open, perhaps below others.</summary>
    public bool IsShowing(Func<Popup, bool> pred) => Containers.Any(container => container.Popups.Any(pred));

    /// <summary>Whether no other popup covers it on its own canvas.</summary>
    public bool IsTopPopupLocally(Popup popup) => Containers.Any(container => container.Current == popup);

    /// <summary>Whether no other popup covers it on any canvas.</summary>
    public bool IsTopPopupGlobally(Popup popup) =>
        Containers.Select(static container => container.Current).FirstOrDefault(top => top != null) == popup;

    protected override void DoBegin()
    {
        base.DoBegin();
        // The scene's controllers may have been there before this content.
        foreach (PopupControllerRegister register in Scenes.FindComponents<PopupControllerRegister>()) register.RegisterWith(this);
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach ((_, AbstractPopupController controller) in _controllers.ToArray()) UnregisterPopupController(controller);
    }

    private void OnShowingChanged(int category, double value) => OnGamePopupChanged.Invoke(this);
}
