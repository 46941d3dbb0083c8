using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using OstrelExtra;
using Varrow.Idle;

/// <summary>
/// While it is active, the purses of the header stand before popups: here the player pays. Where they would cover a popup's title, they get
/// smaller, or stay behind it.
/// </summary>
public sealed class PursesLight : SceneComponent
{
    /// <summary>Before they get smaller than this, they stay behind the popup.</summary>
    public float leastScale = 0.7f;

    /// <summary>In units of the interface: in higher windows a title stands below them.</summary>
    private const float LeastHeight = 1900;

    /// <summary>The row of purses, the free space before it, and the left half of a title in the middle of the window.</summary>
    private const float RowWidth = 814, Margin = 24, HalfTitle = 280;

    [RunState] private static readonly List<PursesLight> Lights = [];

    public static bool AreLit => Lights.Exists(static light => Scale >= light.leastScale);

    /// <summary>With which they end where a title begins.</summary>
    internal static float Scale => Screen.Height / Screen.Scale >= LeastHeight
        ? 1 : Math.Min(1, (Screen.Width / Screen.Scale / 2 - HalfTitle - Margin) / RowWidth);

    protected override void OnEnabled() => Lights.Add(this);

    protected override void OnDisabled() => Lights.Remove(this);
}

/// <summary>The row in which the purses stand.</summary>
public sealed class PurseRow : SceneComponent
{
    protected override void OnUpdate() => Transform.LocalScale = Vector3.One * (PursesLight.AreLit ? PursesLight.Scale : 1);
}

/// <summary>One currency of the world in which the player is, in the header.</summary>
public sealed class CurrencyHeaderItem : SceneComponent
{
    public CurrencyType_2025 currency;

    /// <summary>Shows the amount as the currency itself wants it. Left out, the item has something of its own.</summary>
    public IView? spawnerView;

    public bool hideWhileEmpty;

    /// <summary>Where it flies when the player is given some.</summary>
    public StaticMappedMono? target;

    /// <summary>Comes before popups while some flies there, or while one of them takes money.</summary>
    public UiCanvas? canvas;

    private const int BeforePopups = 101;

    private double _litUntil;
    private IResourceAmountUI? _amount;

    /// <summary>Null if the world does not have it.</summary>
    public ICurrency? Currency { get; private set; }

    internal bool IsUsable => World.Shown is { } world && Currency?.IsUsableIn(world) == true
        && (!hideWhileEmpty || Currency.Amount.Value > 0);

    public void Setup()
    {
        Currency = World.Shown?.ContentReferencing.GetCurrency(currency);
        if (hideWhileEmpty) Currency?.Amount.Follow(OnAmountChanged);
        if (!spawnerView.Exists() || Currency?.ResourceVisual is not { } visual) return;
        _amount = visual.CreateAmountUI_Header();
        spawnerView.SetupGeneric(_amount);
    }

    public void TearDown()
    {
        Currency?.Amount.Follow(OnAmountChanged, false);
        spawnerView.OrNull()?.TearDown();
        _amount?.Dispose();
        _amount = null;
    }

    internal void Light(double seconds) => _litUntil = FrameTime.Seconds + seconds;

    protected override void OnUpdate() => canvas?.Order = PursesLight.AreLit || FrameTime.Seconds < _litUntil ? BeforePopups : null;

    private void OnAmountChanged()
    {
        if (Currency!.Amount.Value > 0 != Object.Active) MainCurrencyHeaderGroup.Refresh(currency);
    }
}
