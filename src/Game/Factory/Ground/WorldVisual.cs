using Engine;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

/// <summary>Stands on top of a factory's ground and lets the parts below it know when their world is there, and when it goes.</summary>
public sealed class WorldVisual : SceneComponent
{
    /// <summary>Includes parts that are switched off themselves.</summary>
    public bool initIncludeDisabled = true;

    /// <summary>The player sees a world, or sees it anew.</summary>
    [field: RunState] public static CallbackList<WorldVisual> OnShown { get; set; } = new();

    /// <summary>The one that was shown last.</summary>
    [field: RunState] public static WorldVisual? Active { get; private set; }

    /// <summary>The one of the world that the player sees.</summary>
    public static WorldVisual? Instance => Active.OrNull();

    /// <summary>Null while nothing is shown.</summary>
    public World? World { get; private set; }

    public void Init(World world)
    {
        if (World != null) return;
        (World, Active) = (world, this);
        // Parts that others make on the way take part from the next step on.
        Tell(static part => part.OnWorldInit());
        Tell(static part => part.OnWorldInitCompleted());
        WorldInitHelpers.PostInit(this);
        Analytics.OnWorldReady();
        OnShown.Invoke(this);
    }

    public void Shutdown()
    {
        if (World == null) return;
        Tell(static part => part.OnWorldShutdown());
        World = null;
    }

    protected override void OnEnabled() => Active = this;

    /// <summary>From top to bottom, the first children of all first. One that fails keeps nobody else from their part.</summary>
    private void Tell(Action<IWorldSub> step)
    {
        List<SceneComponent> parts = Object.GetAllInChildren<SceneComponent>(includeInactive: true);
        IEnumerable<SceneComponent> driven = parts.Where(part => part is IWorldSub && (initIncludeDisabled || part.Enabled));
        foreach (SceneComponent part in driven.OrderBy(DepthOf).ThenBy(static part => part.Transform.SiblingIndex))
        {
            if (!part.Exists()) continue;
            try
            {
                step((IWorldSub)part);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, part);
            }
        }
    }

    private static int DepthOf(SceneComponent part)
    {
        int depth = 0;
        for (Transform? at = part.Transform.Parent; at != null; at = at.Parent) depth++;
        return depth;
    }
}
