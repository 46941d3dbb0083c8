using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

/// <summary>
/// A content that a feature makes while the game runs. It catches up on the steps that all others have taken, from the
/// next frame on; whoever made it saves and destroys it.
/// </summary>
public abstract class RuntimeContent : IRuntimeContent, IContentLifecycle, IDataPersistent2
{
    private Listening? _listening;
    private bool _shutdown, _destroyed;

    protected RuntimeContent(IContentFunctioningContext context)
    {
        ArgumentNullException.ThrowIfNull(context);
        BindContext(context);
        Control.AddRuntimeContent(this);
    }

    public IContentFunctioningContext Context { get; private set; } = null!;

    /// <summary>Null in the launcher, as is the world.</summary>
    public Universe? Universe { get; private set; }

    public World? World { get; private set; }

    private IGameDomainControl Control => Context?.Domain switch
    {
        IGameDomainControl control => control,
        null => throw new InvalidOperationException($"Content has null {(Context == null ? "context" : "domain")}"),
        _ => throw new InvalidOperationException($"Content has wrong domain. Need {nameof(IGameDomainControl)}"),
    };

    public void BindContext(IContentFunctioningContext functioningContext)
    {
        Context = functioningContext;
        (Universe, World) = functioningContext.Place();
    }

    public void Destroy()
    {
        if (_destroyed) return;
        _destroyed = true;
        Control.RemoveRuntimeContent(this);
    }

    void IContentLifecycle.InitBind() => DoInitBind();

    void IContentLifecycle.WakeUp()
    {
        if (Check()) DoWakeUp();
    }

    void IContentLifecycle.Begin()
    {
        if (!Check()) return;
        DoBegin();
        DoResume();
    }

    void IContentLifecycle.BeforeRedata()
    {
        if (Check()) DoBeforeRedata();
    }

    void IContentLifecycle.RedataReset()
    {
        if (Check()) DoRedataReset();
    }

    void IContentLifecycle.AfterRedata()
    {
        if (!Check()) return;
        DoAfterRedata();
        DoResume();
    }

    void IContentLifecycle.Stop()
    {
        if (!Check(isLeaving: true)) return;
        _listening?.End();
        DoStop();
    }

    void IContentLifecycle.Shutdown()
    {
        Check(isLeaving: true);
        _shutdown = true;
        DoShutdown();
    }

    void IDataPersistent2.SavePersistentData(PersistentData data)
    {
        Check();
        DoSave(data);
    }

    void IDataPersistent2.LoadPersistentData(PersistentData data)
    {
        Check();
        DoLoad(data);
    }

    /// <summary>Listens from <see cref="DoBegin"/> on, and ends by itself before <see cref="DoStop"/>.</summary>
    protected void Listen(IReactive? value, Action listener) => (_listening ??= new()).Begin(value, listener);

    protected virtual void DoInitBind() { }
    protected virtual void DoWakeUp() { }
    protected virtual void DoBegin() { }
    protected virtual void DoResume() { }
    protected virtual void DoBeforeRedata() { }
    protected virtual void DoRedataReset() { }
    protected virtual void DoAfterRedata() { }
    protected virtual void DoStop() { }
    protected virtual void DoShutdown() { }
    protected virtual void DoSave(PersistentData data) { }
    protected virtual void DoLoad(PersistentData data) { }

    /// <summary>Says so if the content is used after its end.</summary>
    /// <returns>False if it is shut down. One that is only destroyed still takes its steps.</returns>
    private bool Check(bool isLeaving = false)
    {
        if (_shutdown) Log.Error($"RuntimeContent {this} already shutdown.");
        if (_destroyed && !isLeaving) Log.Error($"RuntimeContent {this} already destroyed.");
        return !_shutdown;
    }
}
