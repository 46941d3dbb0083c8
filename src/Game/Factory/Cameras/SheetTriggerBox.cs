using Brackwen.WorldCamFeature;
using Engine;
using KZRA.Core;
using Quenlatch.Core;
using Varrow;

/// <summary>A tap opens the sheet of something, and the camera shows its place meanwhile.</summary>
public sealed class SheetTriggerBox : MouseClickBox
{
    private const float SecondsBetweenTaps = 0.5f;

    /// <summary>The thing whose sheet a tap opens.</summary>
    public ISheetDataProvider? sheetDataProvider;

    /// <summary>What the camera shows, as seen from the object.</summary>
    public Box viewBounds = new(new(0, 0, 5), new(20, 5, 20));

    private readonly IntervalLimiter _tapLimiter = new();
    private object? _identifier;

    /// <summary>The boxes, by the identifiers of the sheets whose places they show.</summary>
    [field: RunState] public static Dictionary<object, SheetTriggerBox> Map { get; } = [];

    public IEnumerable<Vector3> WorldViewPoints => viewBounds.GetCorners().Select(Transform.PointToWorld);

    public ISheetDataProvider? Provider => sheetDataProvider.OrNull()?.FinalProvider.OrNull();

    /// <summary>Lets the box open the sheet of another thing, which stands here now.</summary>
    public void SwitchProvider(ISheetDataProvider? provider)
    {
        Unregister();
        sheetDataProvider = provider;
        Register();
    }

    public override bool CanTap() => base.CanTap() && _tapLimiter.ShouldContinue();

    public override void ProcessTapped()
    {
        if (Provider?.SheetData is { } data) SheetController.Open(data);
        base.ProcessTapped();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _tapLimiter.Setup(SecondsBetweenTaps);
        Register();
        this.Listen(SheetControllerStatics.OnDismiss, OnSheetDismissed);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Unregister();
    }

    protected override void OnUpdate() => _tapLimiter.Update(FrameTime.Step);

    private void Register()
    {
        _identifier = Provider?.SheetData?.Identifier;
        if (_identifier != null) Map[_identifier] = this;
    }

    private void Unregister()
    {
        if (_identifier != null && Map.GetValueOrDefault(_identifier) == this) Map.Remove(_identifier);
    }

    /// <summary>The tap that closes a sheet must not open the next.</summary>
    private void OnSheetDismissed() => _tapLimiter.ShouldContinue();
}
