using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;
using SmartSpawner;
using SupervisorV2;
using SupervisorV2.Views;
using Varrow.Idle;
using Village.Island;

/// <summary>Managers in a list, each as a card that says what the player can do about them.</summary>
public sealed class SupervisorListView : View<IReadOnlyList<Supervisor>>, ISpawnerTargetProvider
{
    /// <summary>Spawns a card for each manager, and asks this view which template to take.</summary>
    [Needed] public ASmartListSpawner cards = null!;

    // The cards of hired managers by rarity, of one who can be hired with a touch, of one who waits for cards, and of one who is not available yet.
    [Needed] public EngineObject rareCard = null!, epicCard = null!, legendCard = null!, hireCard = null!, knownCard = null!, lockedCard = null!;

    public int Count => Data?.Count ?? 0;

    public int HiredCount => Data?.Count(static supervisor => supervisor.IsHired) ?? 0;

    /// <summary>Null for somebody who is not in the list.</summary>
    public UiRect? GetCard(Supervisor supervisor) =>
        cards.DataToView.GetValueOrDefault(supervisor) is SceneComponent card ? card.UiRect : null;

    bool ISpawnerTargetProvider.ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data is Supervisor;

    EngineObject? ISpawnerTargetProvider.ProvidePrefab(ISmartSpawner spawner, object? data, int index) =>
        ((SceneObject)ChooseCard((Supervisor)data!)).Get<SupervisorView_v2>();

    private EngineObject ChooseCard(Supervisor supervisor)
    {
        if (!supervisor.IsHired) return !supervisor.GrowthModule.Unlockable.IsAvailable.Value ? lockedCard : CanBeHired(supervisor) ? hireCard : knownCard;
        return supervisor.MetaModule.CardType switch
        {
            CardRarity.Epic => epicCard,
            CardRarity.Legend => legendCard,
            _ => rareCard,
        };
    }

    protected override void Follow(IReadOnlyList<Supervisor> data)
    {
        foreach (Supervisor supervisor in data)
        {
            SupervisorGrowthModule growth = supervisor.GrowthModule;
            Listen(growth.Unlockable.IsUnlocked, OnStateChanged);
            Listen(growth.Unlockable.IsAvailable, OnStateChanged);
            Listen(growth.UnlockConsumer.CanSpendAll, OnStateChanged);
        }
        EndWith(cards.SmartDespawn);
        cards.SmartSpawn(data);
    }

    private static bool CanBeHired(Supervisor supervisor) =>
        supervisor.GrowthModule is { Unlockable.IsAvailable.Value: true, UnlockConsumer.CanSpendAll.Value: true };

    /// <summary>Waits for the next frame: the card that was pressed is still at work.</summary>
    private void OnStateChanged() => this.Delay(0, () =>
    {
        if (Data == null) return;
        cards.SmartSpawn(Data);
        TriggerChanged_List();
    });
}

/// <summary>Shows the managers of some types, in the world where the player is.</summary>
public sealed class SupervisorListView_Auto : SceneComponent
{
    [Needed] public SupervisorListView view = null!;
    public List<SupervisorType> supervisorTypes = [];
    public SupervisorScope supervisorScope;

    /// <summary>Shows only managers at machines that do this work; all managers, if left out.</summary>
    public List<PackageType> works = [];

    /// <summary>Shows only managers who live on this island.</summary>
    public Island? island;

    protected override void OnEnabled() => view.Setup(
        [.. World.Shown?.SupervisorManager.GetSupervisors(supervisorTypes).Where(IsShown) ?? []]);

    protected override void OnDisabled() => view.TearDown();

    private bool IsShown(Supervisor supervisor) => supervisor.InstantGetSupervisorScope() == supervisorScope
        && (island == null || supervisor is VillageSupervisor { VillageBuildingEffect.Building.Island: { } home } && home == island)
        && (works.Count == 0 || supervisor.BehaviorModule.Behaviors.OfType<SupervisorBehavior_MachineEffect>()
            .Any(work => work.Machine.ProductionModule.InputPackageMapping is { } product && works.Contains(product.PackageType)));
}
