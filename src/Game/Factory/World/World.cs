using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>One factory with all that belongs to it: the one that every player has, or that of a live event.</summary>
public sealed partial class World : AssetContent
{
    public enum State
    {
        None = 0,
        WakingUp = 1,
        Loading = 2,
        Operating = 3,
        Collapsing = 4,
    }

    /// <summary>The value from which on the parameter counts as set.</summary>
    private const double AdFreeThreshold = 0.3;

    /// <summary>The player has come here, or has gone elsewhere.</summary>
    public CallbackList<World> OnActivationChanged { get; set; } = new();

    /// <summary>The world that the player sees; null between two.</summary>
    public static World? Shown => GameplayVariables.Instance.GetActiveWorld();

    /// <summary>The factory that every player has.</summary>
    public static World? Main => Universe.Instance?.MainWorld;

    /// <summary>The clock of all worlds, in seconds since 1970.</summary>
    public static double CurrentServerSeconds => TimeController.Instance.CurrentServerSecondsSinceEpoch;

    /// <summary>What the player's own clock says, in seconds since 1970.</summary>
    public static double CurrentLocalSeconds => TimeUtils.CurrentSeconds;

    /// <summary>The world's place in the universe; 0 is the main world.</summary>
    public int Index { get; set; }

    /// <summary>Null in the main world.</summary>
    public WorldGameEvent? GameEvent { get; set; }

    [field: Reset] public State CurrentState { get; private set; } = State.WakingUp;

    /// <summary>The player is here.</summary>
    [field: Reset] public bool Activated { get; private set; }

    // What measures the game asks for it before the contents are there.
    public bool IsMainWorld => UniverseIfAny?.MainWorld == this;

    public bool IsEventWorld => GameEvent != null;

    public bool IsMainTutorialAvailable => !IsEventWorld;

    /// <summary>In how many live events the player has been here.</summary>
    public int JoinCount => GameEvent?.JoinCount ?? 0;

    public int CurrentMilestones => GameEvent?.CurrMileIndex ?? 0;

    /// <summary>The player is rewarded without watching videos.</summary>
    public bool AdFree => Parameters.AdFree.Value > AdFreeThreshold;

    public bool NoAdFree => !AdFree;

    public void Activate()
    {
        Logger.Log<World>("Activating world {0}...", Index);
        if (Activated) return;
        Activated = true;
        _awayTime = AwayTime.Unknown;
        AppearanceVariant?.QuickActivate(true);
        OnActivationChanged.Invoke(this);
    }

    public void Deactivate()
    {
        Logger.Log<World>("Deactivating world {0}...", Index);
        if (!Activated) return;
        Activated = false;
        AppearanceVariant?.QuickActivate(false);
        if (!GameplayStatics.IsSwitchingAccount && !IsYetToBeReckoned) NoteTimeOfPlay();
        OnActivationChanged.Invoke(this);
    }
}
