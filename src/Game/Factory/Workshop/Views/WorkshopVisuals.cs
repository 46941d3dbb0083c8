using System.Collections;
using Engine;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Scripts.SoundManager;

/// <summary>The workshop in the yard: as much of it as stands, the house that grows there, and the train that takes it away.</summary>
public sealed class WorkshopVisual : View<ConstructionManager>
{
    /// <summary>What is seen before the place can be used, then what each finished stage adds.</summary>
    public List<SceneObject> stages = [];

    /// <summary>What goes on there from the first finished stage to the second.</summary>
    public SceneObject? onBareGround;

    /// <summary>A template for the house, and where it stands.</summary>
    [Needed] public ConstructionModelView house = null!;
    [Needed] public Transform bed = null!;

    [Needed] public ConstructionTrain train = null!;

    /// <summary>The customer waves after the house. It switches itself off.</summary>
    [Needed] public SceneObject farewell = null!;
    [Needed] public SceneModel customer = null!;

    private readonly Listening _toHouse = new();
    private ConstructionModelView? _house;

    /// <summary>In view when there is something new to be seen here.</summary>
    private const float HalfHeight = 42;

    private int _shown;

    private ConstructionSlotAC? Slot => Data?.slots.FirstOrDefault();

    private Construction? Construction => Slot?.Construction;

    /// <summary>Something takes time here.</summary>
    public bool IsWorking => Construction is { BuildingPart: not null } || Data?.site.CurrentStage is { IsBuilding: true, IsBuildDone: false };

    public double RemainingTime => Construction?.BuildingPart?.RemainingTime ?? Data?.site.CurrentStage?.RemainingTime ?? 0;

    public float Progress => Construction?.BuildingPart?.Progress ?? Data?.site.CurrentStage?.Progress ?? 0;

    public void OnTapped()
    {
        if (Data is not { SiteModule.IsAvailable: true } workshop) return;
        if (workshop.SiteModule.IsSiteBuilt) PopupController.Open<ConstructionMainPopup>(workshop);
        else workshop.site.OnClick();
    }

    protected override void Follow(ConstructionManager workshop)
    {
        Listen(workshop.site.OnStatusChanged, ShowStages);
        Listen(workshop.site.OnProgress, TriggerChanged_Dynamic);
        Listen(Slot?.OnConstructionChanged, ShowHouse);
        Listen(Slot?.OnConstructionShipped, OnShipped);
        EndWith(Clear);
        _shown = 0;
        ShowStages();
        ShowHouse();
    }

    private void ShowStages()
    {
        int shown = Data!.SiteModule.IsAvailable ? 1 + Data.site.Stages.Count(static stage => stage.IsCompleted) : 0;
        for (int i = 0; i < stages.Count; i++) stages[i].Active = i == 0 ? shown < stages.Count : i < shown;
        onBareGround?.Active = shown == 2;
        // The player has just taken over another stage, and its popup still holds the camera.
        if (_shown > 0 && shown > _shown) Executor.Instance.WaitForNextFrame(() => LookAt(Transform));
        _shown = shown;
        TriggerChangedAll();
    }

    private void ShowHouse()
    {
        Clear();
        if (Construction is { } construction)
        {
            _house = house.Clone(bed.Object);
            _house.Setup(construction);
            _toHouse.Begin(construction.OnAPartStateChanged, TriggerChanged_Dynamic);
            _toHouse.Begin(construction.OnAPartProgressChanged, TriggerChanged_Dynamic);
        }
        TriggerChangedAll();
    }

    private void OnShipped(ConstructionSlotAC slot, Construction construction)
    {
        _toHouse.End();
        if (_house == null) return;
        train.TakeAway(_house.Transform);
        _house = null;
        customer.Model = construction.Order?.Customer?.figure;
        farewell.Active = false;
        farewell.Active = true;
        LookAt(customer.Transform);
    }

    private static void LookAt(Transform place) => GameplayVariables.Instance.ActiveFactoryZoneWorldCam?.Visit(place.Position, HalfHeight);

    private void Clear()
    {
        _toHouse.End();
        _house?.Object.DestroyNow();
        _house = null;
    }
}

/// <summary>A house in the world: it shows each part as far as it is built.</summary>
public sealed class ConstructionModelView : View<Construction>
{
    /// <summary>The height from which the crane lowers a part.</summary>
    private const float CraneHeight = 8;

    /// <summary>A template for one part.</summary>
    [Needed] public SceneModel part = null!;

    private readonly List<(ConstructionPart Part, SceneModel Model)> _models = [];

    protected override void Follow(Construction construction)
    {
        foreach (ConstructionPart shown in construction.Parts)
        {
            SceneModel model = part.Clone(Object);
            model.Model = shown.Config.model;
            _models.Add((shown, model));
            Show(construction, shown);
        }
        Listen(construction.OnAPartProgressChanged, Show);
        Listen(construction.OnAPartStateChanged, Show);
    }

    /// <summary>While it is built it comes down slowly to its place.</summary>
    private void Show(Construction construction, ConstructionPart changed)
    {
        if (_models.Find(shown => shown.Part == changed).Model is not { } model) return;
        model.Object.Active = changed.HasStarted;
        model.Transform.LocalPosition = new(0, CraneHeight * (1 - changed.Progress), 0);
    }
}

/// <summary>Takes finished houses to their customers, and comes back empty.</summary>
public sealed class ConstructionTrain : SceneComponent
{
    private const float LoadTime = 1, DriveTime = 5;

    /// <summary>The place on the wagon where a house stands.</summary>
    [Needed] public Transform connector = null!;

    /// <summary>How far it goes, seen from its place at the workshop.</summary>
    public Vector3 away;

    private Routine? _trip;

    public void TakeAway(Transform house)
    {
        StopRoutine(_trip);
        // One that is still on the road gives up its load.
        foreach (Transform earlier in connector.Children.ToArray()) earlier.Object.DestroyNow();
        Transform.LocalPosition = default;
        house.SetParent(connector);
        _trip = StartRoutine(Drive(house));
    }

    private IEnumerator Drive(Transform house)
    {
        yield return house.TweenLocalMove(default, LoadTime).End;
        SoundManager.Play(AudioClipLocatorEnum.Train);
        yield return Transform.TweenLocalMove(away, DriveTime).Ease(Ease.InQuad).End;
        house.Object.DestroyNow();
        yield return Transform.TweenLocalMove(default, DriveTime).End;
    }
}
