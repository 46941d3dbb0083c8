using Engine;
using KZRA.Core;
using Varrow.Idle;

/// <summary>Where the crew parks: the more people are hired, the more cars stand there. Those of new ones come from the town.</summary>
public sealed class CarParkRandomizer : SceneComponent
{
    private const float DrivingSeconds = 5;

    /// <summary>What hires people, by its value.</summary>
    public List<CommonUpgradable> crews = [];

    /// <summary>Templates; their front is at positive z.</summary>
    public List<SceneObject> cars = [];

    /// <summary>The places for cars, in the order in which they fill.</summary>
    public List<Transform> carSlots = [];

    /// <summary>The node at the end of the street along the park.</summary>
    [Needed] public Transform town = null!;

    public float peoplePerCar = 6;

    private readonly List<SceneObject> _cars = [];

    public IReadOnlyList<SceneObject> Cars => _cars;

    protected override void OnEnabled()
    {
        foreach (CommonUpgradable crew in crews) this.Listen(crew.OnChanged, () => Fill(isComing: true));
        Fill(isComing: false);
    }

    private void Fill(bool isComing)
    {
        int count = Math.Min(carSlots.Count, (int)Math.Ceiling(crews.Sum(static crew => crew.FinalValue) / peoplePerCar));
        while (_cars.Count > count)
        {
            _cars[^1].Destroy();
            _cars.RemoveAt(_cars.Count - 1);
        }
        while (_cars.Count < count) Park(cars.GetRandom()!.Clone(Object), carSlots[_cars.Count], isComing);
    }

    private void Park(SceneObject car, Transform slot, bool isComing)
    {
        _cars.Add(car);
        car.Transform.SetPlace(slot.Position, slot.Rotation);
        if (!isComing) return;
        Vector3 turn = new(town.Position.X, slot.Position.Y, slot.Position.Z), last = town.Position;
        car.Transform.Position = last;
        car.Transform.TweenPath([turn, slot.Position], DrivingSeconds, smooth: false).Link(car).OnMoved(() =>
        {
            Vector3 step = car.Transform.Position - last;
            if (step.LengthSquared > 0.0001f) car.Transform.Rotation = Quaternion.LookRotation(step);
            last = car.Transform.Position;
        }).OnCompleted(() => car.Transform.Rotation = slot.Rotation);
    }
}
