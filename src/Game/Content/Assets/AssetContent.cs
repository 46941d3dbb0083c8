using Brackwen;
using Engine;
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
    [Authored, AssetKey, ContentIdDeclaration] private string _globalContentId = "";

    public string GlobalContentId => _globalContentId;

    public IContentFunctioningContext Context { get; private set; } = null!;

    public IGameDomain GameDomain => (IGameDomain)Context.Domain;

    public IGameServices GameServices => (IGameServices)Context.Services;

    /// <summary>Null in the launcher.</summary>
    public Universe? Universe { get; private set; }

    /// <summary>The world that the content belongs to; null in the launcher.</summary>
    public World? World { get; private set; }

    bool IAssetContentSaving.HasPersistentData => DoHasPersistentData;

    protected virtual bool DoHasPersistentData => true;

    public void BindContext(IContentFunctioningContext functioningContext)
    {
        DebugLifecycleState = 0;
        Context = functioningContext;
        (Universe, World) = (null, null);
        (Universe, World) = functioningContext.Place();
        DebugLifecycleState = DebugLifecycleStates.BindContext;
    }

    protected virtual void DoInitBind() { }
    protected virtual void DoWakeUp() { }

    /// <summary>What was saved is loaded.</summary>
    protected virtual void DoBegin() { }

    /// <summary>Another player's data takes the place of this one's.</summary>
    protected virtual void DoBeforeRedata() { }

    /// <summary>Puts back what a start would find, so that loading begins clean.</summary>
    protected virtual void DoRedataReset() { }
    protected virtual void DoAfterRedata() { }
    protected virtual void DoStop() { }
    protected virtual void DoShutdown() { }
    protected virtual void DoSave(PersistentData data) { }

    /// <summary>The record is empty if nothing was saved.</summary>
    protected virtual void DoLoad(PersistentData data) { }
}
