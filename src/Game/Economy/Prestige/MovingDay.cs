using Brackwen.TransportFeature;
using Brackwen.WorldCamFeature;
using Engine;
using OstrelExtra;

namespace Brackwen.PrestigeFeature;

/// <summary>
/// Leads into the next factory: the old yard waves, the truck drives for as long as the next yard takes, and the new hall is seen whole.
/// A touch leads to the next picture.
/// </summary>
public sealed class MovingDay : SingletonMono<MovingDay>
{
    private const float GoodbyeSeconds = 2.2f, DriveSeconds = 2.5f, HallSeconds = 3.2f, WaySeconds = 2.2f;
    /// <summary>How wide the road is before the ramps.</summary>
    private const float RoadWidth = 16;
    private const float ToGoodbyeSeconds = 0.8f, ToYardSeconds = 1, TreesSeconds = 0.15f, FreeRoadSeconds = 0.3f, Nearer = 0.95f;

    [Needed] public PrestigeView former = null!, next = null!;

    /// <summary>Covers everything else while the move is shown.</summary>
    [Needed] public SceneObject screen = null!;

    /// <summary>The three pictures. The road has a camera of its own; the new yard says itself from where it is seen whole.</summary>
    [Needed] public SceneObject goodbye = null!, road = null!, hall = null!;

    /// <summary>All who have come to the new hall, as long as it is celebrated.</summary>
    public List<SceneObject> arrived = [];

    /// <summary>How they go to work, and the truck home, when the player goes on already.</summary>
    [Needed] public SceneObject going = null!;

    [Needed] public CameraShot farewell = null!;

    /// <summary>The truck that leaves the old yard.</summary>
    [Needed] public Transform truck = null!;

    /// <summary>A wood as wide as the window, behind which the pictures change.</summary>
    [Needed] public UiRect trees = null!;

    [Needed] public SceneCamera eye = null!;

    /// <summary>What the camera looks at.</summary>
    [Needed] public Transform middle = null!;

    [Needed] public UITransition_FadeSlide title = null!;

    private readonly List<SceneObject> _outOfTheWay = [];
    private bool _isTouched;
    private double _roadEnd;

    public void GoOn() => _isTouched = true;

    /// <summary>Done when the truck is on the road, where nobody sees how the old yard goes.</summary>
    public async Task Leave(Prestige to, CancellationToken stop)
    {
        former.Setup(to.World.CurrentPrestigeInfo);
        next.Setup(to);
        if (GameplayVariables.Instance.ActiveFactoryZoneWorldCam is { } yard)
            (middle.Position, eye.HalfHeight) = (yard.normalMove.Position, yard.normalCam.HalfHeight);
        ClearRoad();
        screen.Active = goodbye.Active = true;
        Glide(farewell.Transform.Position, farewell.HalfHeight, ToGoodbyeSeconds);
        await Show(GoodbyeSeconds, stop);
        await Change(goodbye, road, stop);
        _roadEnd = FrameTime.Seconds + DriveSeconds;
        // While the next yard is made the window may keep a frame: none with trees in front.
        await MainThread.Seconds(FreeRoadSeconds, stop);
    }

    /// <summary>To be called when the next yard is ready. Done when the player sees it as it always begins.</summary>
    public async Task Arrive(CancellationToken stop)
    {
        await Show(_roadEnd - FrameTime.Seconds, stop);
        MainUI main = Scenes.FindComponent<MainUI>()!;
        WorldCam yard = GameplayVariables.Instance.ActiveFactoryZoneWorldCam!;
        Tweens.Kill(this);
        // The first yard is small: the player sees it whole anyway.
        (middle.Position, eye.HalfHeight) = Scenes.FindComponent<CameraShot>() is { } whole
            ? (whole.Transform.Position, whole.HalfHeight)
            : (yard.normalMove.Position, yard.normalCam.HalfHeight);
        await Change(road, hall, stop);
        main.AllState = false;
        title.Show();
        Glide(middle.Position, eye.HalfHeight * Nearer, HallSeconds);
        await Show(HallSeconds, stop);
        title.Hide();
        Glide(yard.normalMove.Position, yard.normalCam.HalfHeight, ToYardSeconds);
        await MainThread.Seconds(ToYardSeconds, stop);
        main.AllState = true;
    }

    /// <summary>However far it has come.</summary>
    public void End()
    {
        Tweens.Kill(this);
        screen.Active = goodbye.Active = road.Active = trees.Object.Active = false;
        foreach (SceneObject vehicle in _outOfTheWay)
            if (vehicle.Exists()) vehicle.Active = true;
        _outOfTheWay.Clear();
        if (!hall.Active) return;
        foreach (SceneObject group in arrived) group.Active = false;
        going.Active = true;
        this.Delay(WaySeconds, () => hall.Active = going.Active = false);
    }

    /// <summary>Delivery trucks stand or drive where the truck with the crew does.</summary>
    private void ClearRoad()
    {
        _outOfTheWay.AddRange(Scenes.FindComponents<Transporter2VMView_Model>().Select(static vehicle => vehicle.Object)
            .Where(vehicle => Math.Abs(vehicle.Transform.Position.X - truck.Position.X) < RoadWidth / 2));
        foreach (SceneObject vehicle in _outOfTheWay) vehicle.Active = false;
    }

    private async Task Show(double seconds, CancellationToken stop)
    {
        _isTouched = false;
        double end = FrameTime.Seconds + seconds;
        await MainThread.Until(() => _isTouched || FrameTime.Seconds >= end, stop);
    }

    private async Task Change(SceneObject from, SceneObject to, CancellationToken stop)
    {
        trees.Object.Active = true;
        await PassBy(1, 0);
        // The window stays as it is until the new factory can be seen: with the trees in front.
        await MainThread.NextFrame(stop);
        (from.Active, to.Active) = (false, true);
        await MainThread.Until(static () => SceneCamera.IsMainShown, stop);
        await PassBy(0, -1);
        trees.Object.Active = false;

        async Task PassBy(float start, float end)
        {
            float way = trees.Size.X;
            Tween.Number(start, end, TreesSeconds, part => trees.AnchoredPosition = new(part * way, 0)).Ease(Ease.Linear).Id(this).Link(Object);
            await MainThread.Seconds(TreesSeconds, stop);
        }
    }

    private void Glide(Vector3 place, float halfHeight, float seconds)
    {
        Tweens.Kill(this);
        middle.TweenMove(place, seconds).Ease(Ease.InOutCubic).Id(this).Link(Object);
        Tween.Value(() => eye.HalfHeight, height => eye.HalfHeight = height, halfHeight, seconds).Ease(Ease.InOutCubic).Id(this).Link(Object);
    }
}
