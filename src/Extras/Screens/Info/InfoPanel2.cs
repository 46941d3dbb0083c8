using Engine;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using OstrelExtra;

namespace Brackwen.InfoPanelFeature;

/// <summary>Something to explain, and the template that shows it.</summary>
public interface IInfoPanel2
{
    object ContentData { get; }
    ISupplySelector<IView> ContentViewSupply { get; }
}

/// <summary>Where a panel goes.</summary>
public interface IInfoPanel2Position
{
    void ApplyTo(UiRect displayRect, UiCanvas displayCanvas);
}

public sealed record SimpleInfoPanel2(object ContentData, ISupplySelector<IView> ContentViewSupply) : IInfoPanel2;

/// <summary>Stays at a point of a rectangle on any canvas, however that moves.</summary>
public sealed record InfoPanel2Position_RectTransformInCanvas(UiRect RectTransform, Vector2 RectTransformNormalizedPivot, UiCanvas Canvas) : IInfoPanel2Position
{
    public void ApplyTo(UiRect displayRect, UiCanvas displayCanvas)
    {
        Vector3 point = RectTransform.PointToWorld(RectTransform.Rect.InnerLerp(RectTransformNormalizedPivot));
        InfoPanel2PositionUtils.SetPosition(displayRect, displayCanvas, InfoPanel2PositionUtils.GetPosition(point, Canvas));
    }
}

/// <summary>Stays at a point of the screen, from 0 to 1.</summary>
public sealed record InfoPanel2Position_FixedOnScreen(Vector2 ViewportPosition) : IInfoPanel2Position
{
    public void ApplyTo(UiRect displayRect, UiCanvas displayCanvas) =>
        InfoPanel2PositionUtils.SetPosition(displayRect, displayCanvas, ViewportPosition);
}

public static class InfoPanel2PositionUtils
{
    public static void SetPosition(UiRect displayRect, UiCanvas displayCanvas, Vector2 normalized)
    {
        UiRect canvas = displayCanvas.UiRect!;
        displayRect.Position = canvas.PointToWorld(canvas.Rect.InnerLerp(normalized));
    }

    /// <summary>The place on the canvas, from 0 to 1; what lies outside counts as the edge.</summary>
    public static Vector2 GetPosition(Vector3 worldPoint, UiCanvas canvas) =>
        canvas.UiRect!.Rect.InnerInverseLerp((Vector2)canvas.UiRect.PointFromWorld(worldPoint));
}

/// <summary>One request for a panel that explains something.</summary>
public sealed record InfoPanel2DisplayVM(IInfoPanel2 Panel, IInfoPanel2Position Position);

/// <summary>Brings together what wants to explain something and the panels that can show it.</summary>
public static class InfoPanel2Statics
{
    [field: RunState] public static CallbackList<IInfoPanel2, IInfoPanel2Position> OnInfoPanelRequested { get; set; } = new();

    public static void RequestInfoPanel(IInfoPanel2 panel, IInfoPanel2Position position) => OnInfoPanelRequested.Invoke(panel, position);
}

/// <summary>Shows what was asked for last, until the next press.</summary>
public sealed class InfoPanel2HandlerMono : SceneComponent
{
    private const double PressDelay = 0.5;

    [Needed] public InfoPanel2DisplayVMView displayVMView = null!;

    private double _latestShowTime;

    protected override void OnEnabled() => this.Listen(InfoPanel2Statics.OnInfoPanelRequested, Show);

    protected override void OnDisabled() => displayVMView.TearDown();

    protected override void OnUpdate()
    {
        // The press that opened it may still be the latest.
        if (displayVMView.Data != null && FrameTime.Seconds - _latestShowTime > PressDelay && (Input.FingerWentDown() || Input.Back))
            displayVMView.TearDown();
    }

    private void Show(IInfoPanel2 panel, IInfoPanel2Position position)
    {
        _latestShowTime = FrameTime.Seconds;
        displayVMView.Setup(new(panel, position));
    }
}

public sealed class InfoPanel2DisplayVMView : View<InfoPanel2DisplayVM>
{
    public IInfoPanel2? Panel => Data?.Panel;

    public IInfoPanel2Position? Position => Data?.Position;
}

/// <summary>Hands the one thing to show to a list.</summary>
public sealed class IInfoPanel2View_SpawnContent : View<IInfoPanel2>
{
    public IEnumerable<(object Item, ISupplySelector<IView> View)>? SpawnDatas => Data == null ? null : [(Data.ContentData, Data.ContentViewSupply)];
}

/// <summary>Keeps a panel at its place while it grows, and a pointer where the panel stands on the screen.</summary>
public sealed class IInfoPanel2PositionView_Reposition : View<IInfoPanel2Position>
{
    private const double GrowthInSecond = 4;

    [Needed] public SceneObject activeRoot = null!;
    public UiRect? positionRoot;
    public Transform? transitionRoot;
    public UiRect? anchorRoot;

    private UiCanvas? _canvas;
    private double _setupTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        activeRoot.Active = Data != null;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        (_setupTime, _canvas) = (FrameTime.Seconds, UiRect?.RootCanvas);
        activeRoot.Active = true;
        Place();
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        activeRoot.Active = false;
    }

    protected override void OnUpdate()
    {
        if (Data != null) Place();
    }

    private void Place()
    {
        if (_canvas == null) return;
        if (positionRoot != null) Data!.ApplyTo(positionRoot, _canvas);
        float grown = (float)Math.Clamp((FrameTime.Seconds - _setupTime) * GrowthInSecond, 0, 1);
        transitionRoot?.LocalScale = Vector3.One * (grown * grown);
        if (anchorRoot == null || positionRoot == null) return;
        Vector2 anchor = InfoPanel2PositionUtils.GetPosition(positionRoot.Position, _canvas);
        anchorRoot.SetAnchors(anchor, anchor);
        anchorRoot.AnchoredPosition = Vector2.Zero;
    }
}

/// <summary>Asks for a panel when its button is pressed.</summary>
public sealed class InfoPanel2RequesterMono_Simple : SceneComponent
{
    [Needed] public UiRect positionRect = null!;
    public RectPivot positionRectPivot = RectPivot.Center;
    public ContentModes contentMode;

    /// <summary>For <see cref="ContentModes.FullInfoPanel"/>.</summary>
    public View? panelView;

    /// <summary>What it shows is explained.</summary>
    public View? panelContentDataView;

    public View? panelContentDataViewSupplyView;
    public SupplySelector<IView> panelContentDataViewSupply = new();

    public enum ContentModes
    {
        FullInfoPanel = 0,
        ContentDataAndViewSupplyView = 1,
        ContentDataAndViewSupply = 2,
    }

    public void Request()
    {
        IInfoPanel2? panel = contentMode switch
        {
            ContentModes.FullInfoPanel => panelView?.GenericData as IInfoPanel2,
            ContentModes.ContentDataAndViewSupplyView => Make(panelContentDataViewSupplyView?.GenericData as ISupplySelector<IView>),
            ContentModes.ContentDataAndViewSupply => Make(panelContentDataViewSupply),
            _ => throw new InvalidOperationException($"{contentMode} is no way to explain something."),
        };
        if (panel != null && positionRect.RootCanvas is { } canvas)
            InfoPanel2Statics.RequestInfoPanel(
                panel, new InfoPanel2Position_RectTransformInCanvas(positionRect, positionRectPivot.NormalizedPosition(), canvas));
    }

    private SimpleInfoPanel2? Make(ISupplySelector<IView>? supply) =>
        panelContentDataView?.GenericData is { } data && supply != null ? new(data, supply) : null;
}
