using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Shows the sheet that knows the data; one at a time.</summary>
public sealed partial class SheetController : ADataProvider, IValueTrigger, IEscapeResponder
{
    private const float NavigableAlpha = 1, BlockedAlpha = 0.4f;

    private static readonly string[] Filters = ["begin_show", "shown", "begin_dismiss", "dismiss", "next_machine"];
    private static readonly string[] Categories = ["SheetShowing"];

    [RunState] private static SheetController? _instance;

    /// <summary>The templates, one for each class of sheets.</summary>
    public List<SceneObject> sheetPrefabs = [];

    public DesignerEvent? OnShowEvent;
    public DesignerEvent? OnDismissEvent;

    private readonly List<SheetDynamic> _sheets = [];

    /// <summary>To the neighbour that comes next.</summary>
    private readonly Listening _listening = new();

    public CallbackList<ISheetData> OnShow { get; set; } = new();

    public CallbackList OnDismiss { get; set; } = new();

    public event Action<int, double>? ValueChanged;

    /// <summary>The one that woke last; null if no scene has one.</summary>
    public static SheetController? Instance => _instance.OrNull();

    public IReadOnlyList<SheetDynamic> Sheets => _sheets;

    public SheetDynamic? CurrentSheet { get; private set; }

    public bool Showing => CurrentSheet != null;

    public ISheetData? NextSheet => CurrentSheet?.Data?.Next;

    public ISheetData? PreviousSheet => CurrentSheet?.Data?.Previous;

    public bool Nextable => IsNavigable(NextSheet);

    public bool Previousable => IsNavigable(PreviousSheet);

    public Color NextBtnColor => ColorFor(NextSheet);

    public Color PreviousBtnColor => ColorFor(PreviousSheet);

    public override IReadOnlyList<string> BindingFilters => Filters;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    /// <summary>Opens a sheet over the game. Where the rules run without an interface, nothing opens.</summary>
    public static void Open(ISheetData data) => Instance?.Show(data);

    /// <summary>Shows a sheet in place of the one that is open.</summary>
    public void Show(ISheetData data)
    {
        SheetDynamic? sheet = _sheets.Find(sheet => sheet.Accept(data));
        if (sheet == null)
        {
            Logger.Log<SheetController>("No sheet can handle {0}", data);
            Dismiss(true);
            return;
        }
        FinishSlidingOut();
        if (CurrentSheet is { } replaced)
        {
            Listen(replaced.Sheet, false);
            replaced.Dismiss(false);
        }
        CurrentSheet = sheet;
        Listen(sheet.Sheet, true);
        sheet.Show(data);
        FollowNext(data.Next);
        OnShow.Invoke(data);
        OnShowEvent?.Invoke();
        ValueChanged?.Invoke(0, 1);
        SheetControllerStatics.TriggerShow(data);
    }

    public void Dismiss(bool animate) => CurrentSheet?.Dismiss(animate);

    public void Next()
    {
        if (NextSheet is { } next) Show(next);
    }

    public void Previous()
    {
        if (PreviousSheet is { } previous) Show(previous);
    }

    public bool HandleEscape()
    {
        if (CurrentSheet is not { } current) return false;
        if (current.Sheet is IEscapeResponder responder) return responder.HandleEscape();
        Dismiss(true);
        return true;
    }

    public double GetValue(int category) => Showing ? 1 : 0;

    string IValueTrigger.GetDescription(int category, double value) => "";

    (bool, string) IValueTrigger.Validate(int category, double value) => (true, "Good");

    protected override void OnCreated()
    {
        _instance = this;
        blocker?.Enabled = false;
        HideNavigator();
        foreach (SceneObject prefab in sheetPrefabs)
        {
            if (prefab.Get<ISheet>() is SceneComponent sheet) _sheets.Add(new((ISheet)sheet.CloneInactive(sheetContainer)));
            else Logger.Error<SheetController>(prefab, "Not valid found under " + prefab.Name);
        }
    }

    protected override void OnDestroyed() => FollowNext(null);

    private static bool IsNavigable(ISheetData? neighbour) => neighbour?.Navigable is { Value: true };

    private static Color ColorFor(ISheetData? neighbour) =>
        Color.White.WithAlpha(neighbour == null ? 0 : IsNavigable(neighbour) ? NavigableAlpha : BlockedAlpha);

    private void Listen(ISheet sheet, bool register)
    {
        sheet.OnBeginShow -= OnBeginShow;
        sheet.OnShown -= OnShown;
        sheet.OnBeginDismiss -= OnBeginDismiss;
        sheet.OnDismissed -= OnDismissed;
        if (!register) return;
        sheet.OnBeginShow += OnBeginShow;
        sheet.OnShown += OnShown;
        sheet.OnBeginDismiss += OnBeginDismiss;
        sheet.OnDismissed += OnDismissed;
    }

    private void OnBeginShow(ISheet sheet)
    {
        blocker?.Enabled = true;
        ShowNavigator();
        SlideIn();
        TriggerChanged("begin_show");
    }

    private void OnShown(ISheet sheet) => TriggerChanged("shown");

    private void OnBeginDismiss(ISheet sheet) => TriggerChanged("begin_dismiss");

    private void OnDismissed(ISheet sheet)
    {
        Listen(sheet, false);
        FollowNext(null);
        SheetDynamic? dismissed = CurrentSheet;
        CurrentSheet = null;
        blocker?.Enabled = false;
        HideNavigator();
        SlideOut(dismissed!.Target.Object);
        TriggerChanged("dismiss");
        OnDismiss.Invoke();
        OnDismissEvent?.Invoke();
        ValueChanged?.Invoke(0, 0);
        SheetControllerStatics.TriggerDismiss();
    }

    private void FollowNext(ISheetData? next)
    {
        _listening.End();
        _listening.Begin(next?.Navigable, () => TriggerChanged("next_machine"));
    }
}
