using Varrow;

/// <summary>
/// Lets conditions and bindings of a scene know whether popups or a sheet cover it, and how the player looks at the world.
/// </summary>
public class CommonUIValues : ADataProvider, IValueTrigger
{
    private CommonUIValues_Scriptable? _scriptable;

    public event Action<int, double>? ValueChanged;

    public bool RecentlyHasPopup => _scriptable is { RecentlyHasPopup: true };

    public bool InstantHasPopup => _scriptable is { InstantHasPopup: true };

    public bool InstantHasSheet => _scriptable is { InstantHasSheet: true };

    public bool ShouldHideAvatarHeader => _scriptable is { ShouldHideAvatarHeader: true };

    public bool IsAtVillage => CameraMode == CameraMode.Village;

    public CameraMode CameraMode => _scriptable?.CameraMode ?? default;

    public override IReadOnlyList<string> BindingFilters => CommonUIValues_Scriptable.Filters;

    IReadOnlyList<string> IValueTrigger.CategoryNames => CommonUIValues_Scriptable.Categories;

    public double GetValue(int category) => _scriptable?.GetValue(category) ?? 0;

    string IValueTrigger.GetDescription(int category, double value) => _scriptable?.GetDescription(category, value) ?? "";

    (bool, string) IValueTrigger.Validate(int category, double value) =>
        (_scriptable as IValueTrigger)?.Validate(category, value) ?? (false, "");

    /// <summary>Called after each change of the value.</summary>
    protected virtual void AfterValueChanged() { }

    // The contents wake up while the scene is there already.
    protected override void OnEnabled() => this.WaitUntil(static () => CommonUIValues_Scriptable.Instance != null, Connect);

    protected override void OnDisabled() => StopRoutines();

    private void Connect()
    {
        CommonUIValues_Scriptable values = _scriptable = CommonUIValues_Scriptable.Instance!;
        values.OnMonoEnable(this);
        values.DataChanged += OnDataChanged;
        values.ValueChanged += OnValueChanged;
        this.EndWith(() =>
        {
            values.OnMonoDisable(this);
            values.DataChanged -= OnDataChanged;
            values.ValueChanged -= OnValueChanged;
            _scriptable = null;
        });
        this.Listen(values.OnAfterValueChanged, AfterValueChanged);
    }

    private void OnDataChanged(IDataProvider provider, int mask, object? data) => TriggerChanged(mask);

    private void OnValueChanged(int category, double value) => ValueChanged?.Invoke(category, value);
}
