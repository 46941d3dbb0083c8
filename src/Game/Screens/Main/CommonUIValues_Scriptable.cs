using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow;

/// <summary>
/// Knows whether popups or a sheet cover the screen, and how the player looks at the world. It watches while anything in the
/// scene wants to know.
/// </summary>
public sealed class CommonUIValues_Scriptable : AssetContentSaveless, IValueTrigger, IDataProvider, IUpdatee
{
    private const int PopupsFlag = 2, SheetsFlag = 4, CameraFlag = 8;
    private const CameraMode NoCamera = (CameraMode)(-1);

    internal static readonly string[] Categories = Enum.GetNames<Category>();
    internal static readonly string[] Filters = ["default", "popups", "sheets", "camera", "minigame"];

    private readonly HashSet<CommonUIValues> _monos = [];

    private enum Category
    {
        PopupsShowing = 0,
        SheetsShowing = 1,
        CameraMode = 2,
        IsAtFactory = 3,
        IsAtVillage = 4,
        IsInMinigame = 5,
    }

    public event Action<int, double>? ValueChanged;

    public event Action<IDataProvider, int, object?>? DataChanged;

    /// <summary>Called after all others have heard of a change.</summary>
    public CallbackList OnAfterValueChanged { get; set; } = new();

    public static CommonUIValues_Scriptable? Instance => Only<CommonUIValues_Scriptable>();

    public AbstractPopupController? PopupController { get; private set; }

    public SheetController? SheetController { get; private set; }

    /// <summary>Stays true from one popup to the next if that comes at once.</summary>
    public bool RecentlyHasPopup { get; private set; }

    /// <summary>Below 0 while nobody watches.</summary>
    public CameraMode CameraMode { get; private set; } = NoCamera;

    public bool InstantHasPopup => AbstractPopupController.IsAnyShowing;

    public bool InstantHasSheet => SheetController.OrNull()?.Showing == true;

    public bool ShouldHideAvatarHeader => !RecentlyHasPopup && !InstantHasSheet;

    public IReadOnlyList<string> CategoryNames => Categories;

    public IReadOnlyList<string> BindingFilters => Filters;

    public Type GetDataType() => GetType();

    public object GetData() => this;

    public double GetValue(int category) => (Category)category switch
    {
        Category.PopupsShowing => RecentlyHasPopup ? 1 : 0,
        Category.SheetsShowing => InstantHasSheet ? 1 : 0,
        Category.CameraMode => (int)CameraMode,
        Category.IsAtFactory => CameraMode is CameraMode.World or CameraMode.FirstPerson ? 1 : 0,
        Category.IsAtVillage => CameraMode == CameraMode.Village ? 1 : 0,
        Category.IsInMinigame => CameraMode == CameraMode.Minigame ? 1 : 0,
        _ => 0,
    };

    public string GetDescription(int category, double value) => $"{(Category)category}: {value}";

    internal void OnMonoEnable(CommonUIValues mono)
    {
        if (_monos.Count == 0)
        {
            Updater.Register(this);
            Updater.Register(this, UpdateType.Late);
            FindControllers();
            CheckCamera();
        }
        _monos.Add(mono);
    }

    internal void OnMonoDisable(CommonUIValues mono)
    {
        _monos.Remove(mono);
        if (_monos.Count > 0) return;
        CameraMode = NoCamera;
        Watch(null, null);
        Updater.UnregisterAll(this);
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (updateType == UpdateType.Late)
        {
            if (!InstantHasPopup) SetRecentlyHasPopup(false);
            return;
        }
        FindControllers();
        CheckPopup();
        CheckCamera();
    }

    /// <summary>Every scene brings its own.</summary>
    private void FindControllers() => Watch(Varrow.PopupController.Instance, Varrow.SheetController.Instance);

    private void Watch(AbstractPopupController? popups, SheetController? sheets)
    {
        if (popups != PopupController)
        {
            PopupController?.ValueChanged -= OnPopupsChanged;
            PopupController = popups;
            PopupController?.ValueChanged += OnPopupsChanged;
        }
        if (sheets == SheetController) return;
        SheetController?.ValueChanged -= OnSheetsChanged;
        SheetController = sheets;
        SheetController?.ValueChanged += OnSheetsChanged;
    }

    private void OnPopupsChanged(int category, double value) => CheckPopup();

    private void OnSheetsChanged(int category, double value) => Trigger(Category.SheetsShowing, SheetsFlag);

    private void CheckPopup()
    {
        if (InstantHasPopup) SetRecentlyHasPopup(true);
    }

    private void SetRecentlyHasPopup(bool hasPopup)
    {
        if (RecentlyHasPopup == hasPopup) return;
        RecentlyHasPopup = hasPopup;
        Trigger(Category.PopupsShowing, PopupsFlag);
    }

    private void CheckCamera()
    {
        CameraMode mode = GameplayVariables.Instance.GetCurrentCameraMode();
        if (CameraMode == mode) return;
        CameraMode = mode;
        for (Category place = Category.IsAtFactory; place <= Category.IsInMinigame; place++)
            ValueChanged?.Invoke((int)place, GetValue((int)place));
        Trigger(Category.CameraMode, CameraFlag);
    }

    private void Trigger(Category category, int mask)
    {
        ValueChanged?.Invoke((int)category, GetValue((int)category));
        DataChanged?.Invoke(this, mask, this);
        OnAfterValueChanged.Invoke();
    }
}
