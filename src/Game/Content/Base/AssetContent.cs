using System.Collections.Concurrent;
using System.Reflection;
using Brackwen;
using Engine;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

namespace GameFrameworkV1;

/// <summary>
/// What every feature keeps its data and rules in. A step may rely on all contents having taken the one before;
/// whoever overrides one calls the base first.
/// </summary>
public abstract partial class AssetContent
    : AuthoredAsset, IAssetContent, IContent, IGameContent, IContentLifecycle, IAssetContentSaving, IDataPersistent2
{
    private static readonly ConcurrentDictionary<Type, bool> Savers = [];

    /// <summary>The last one of each class.</summary>
    [RunState] private static readonly Dictionary<Type, AssetContent> Bound = [];

    [Authored, AssetKey, ContentIdDeclaration] private string _globalContentId = "";
    private readonly StateFields _state;
    private readonly Listening _listening = new();

    protected AssetContent() => _state = StateFields.Of(this);

    public string GlobalContentId => _globalContentId;

    public IContentFunctioningContext Context { get; private set; } = null!;

    public IGameDomain GameDomain => (IGameDomain)Context.Domain;

    public IGameServices GameServices => (IGameServices)Context.Services;

    /// <summary>All worlds of the player. Contents in the launcher, and what is asked before the game begins, have none.</summary>
    public Universe Universe => UniverseIfAny ?? throw new InvalidOperationException($"{this} belongs to no universe.");

    public Universe? UniverseIfAny { get; private set; }

    /// <summary>The world that the content belongs to. What may belong to all worlds asks for <see cref="WorldIfAny"/>.</summary>
    public World World => WorldIfAny ?? throw new InvalidOperationException($"{this} belongs to no world.");

    /// <summary>Null for what all worlds share, and in the launcher.</summary>
    public World? WorldIfAny { get; private set; }

    bool IAssetContentSaving.HasPersistentData => DoHasPersistentData;

    /// <summary>By itself it is known from the marks, and from the steps that a class overrides.</summary>
    protected virtual bool DoHasPersistentData => Savers.GetOrAdd(GetType(), static (type, state) =>
        state.Exists(static mark => mark.Key != null) || Overrides(type, nameof(DoSave)) || Overrides(type, nameof(DoLoad)), _state);

    private static bool Overrides(Type type, string step) =>
        type.GetMethod(step, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(AssetContent);

    public void BindContext(IContentFunctioningContext functioningContext)
    {
        StepsTaken = 0;
        Context = functioningContext;
        (UniverseIfAny, WorldIfAny) = functioningContext.Place();
        StepsTaken = DebugLifecycleStates.BindContext;
    }

    /// <summary>For a class of which the game has one content. Null before that is bound.</summary>
    protected static T? Only<T>() where T : AssetContent => (T?)Bound.GetValueOrDefault(typeof(T));

    /// <summary>
    /// Ends by itself: what begins in <see cref="DoWakeUp"/> at <see cref="DoShutdown"/>, in <see cref="DoBegin"/> at <see cref="DoStop"/>,
    /// from <see cref="DoResume"/> on at <see cref="DoPause"/>.
    /// </summary>
    protected void Listen(IReactive? value, Action listener) => _listening.Begin(value, listener);

    /// <inheritdoc cref="Listen(IReactive, Action)"/>
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, TCallback listener) where TCallback : Delegate => _listening.Begin(news, listener);

    /// <inheritdoc cref="Listen(IReactive, Action)"/>
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, Action listener) where TCallback : Delegate => _listening.Begin(news, listener);

    /// <summary>For what begins and ends in a way of its own: at the time at which listening would end.</summary>
    protected void EndWith(Action end) => _listening.Begin(end);

    protected virtual void DoInitBind() { }

    /// <summary>
    /// Puts what no mark does back to what a new game finds: before it wakes up, and before other data is loaded. Fields that are marked
    /// <see cref="SavedAttribute"/> or <see cref="ResetAttribute"/> are already reset here, saved in <see cref="DoSave"/> and loaded in <see cref="DoLoad"/>.
    /// </summary>
    protected virtual void DoReset() { }

    protected virtual void DoWakeUp() { }

    /// <summary>Called when what was saved is loaded.</summary>
    protected virtual void DoBegin() { }

    /// <summary>The work begins, with the data that is there now: at the start, and when another player's data has come.</summary>
    protected virtual void DoResume() { }

    /// <summary>The work rests: at the end, and before another player's data comes.</summary>
    protected virtual void DoPause() { }

    /// <summary>Called before another player's data takes the place of this one's.</summary>
    protected virtual void DoBeforeRedata() { }
    protected virtual void DoRedataReset() { }
    protected virtual void DoAfterRedata() { }

    protected virtual void DoStop() { }
    protected virtual void DoShutdown() { }
    protected virtual void DoSave(PersistentData data) { }

    /// <summary>Reads what no mark loads. The record is empty if nothing was saved.</summary>
    protected virtual void DoLoad(PersistentData data) { }
}
