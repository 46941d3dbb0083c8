using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

/// <summary>
/// A content that a feature makes while the game runs. It catches up on the steps that all others have taken, from the
/// next frame on; whoever made it saves and destroys it.
/// </summary>
public abstract class RuntimeContent : IRuntimeContent, IContentLifecycle, IDataPersistent2
{
    private readonly StateFields _state;
    private readonly Listening _listening = new();
    private bool _shutdown, _destroyed;

    protected RuntimeContent(IContentFunctioningContext context)
    {
        ArgumentNullException.ThrowIfNull(context);
        _state = StateFields.Of(this);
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
        if (!IsUsable()) return;
        _state.Reset(this);
        DoReset();
        DoWakeUp();
    }

    void IContentLifecycle.Begin()
    {
        if (!IsUsable()) return;
        _listening.Nest();
        DoBegin();
        _listening.Nest();
        DoResume();
    }

    void IContentLifecycle.BeforeRedata()
    {
        if (!IsUsable()) return;
        _listening.End();
        DoPause();
        DoBeforeRedata();
    }

    void IContentLifecycle.RedataReset()
    {
        if (!IsUsable()) return;
        _state.Reset(this);
        DoReset();
        DoRedataReset();
    }

    void IContentLifecycle.AfterRedata()
    {
        if (!IsUsable()) return;
        DoAfterRedata();
        _listening.Nest();
        DoResume();
    }

    void IContentLifecycle.Stop()
    {
        if (!IsRunning()) return;
        _listening.End();
        DoPause();
        _listening.End();
        DoStop();
    }

    void IContentLifecycle.Shutdown()
    {
        IsRunning();
        _shutdown = true;
        _listening.Dispose();
        DoShutdown();
    }

    void IDataPersistent2.SavePersistentData(PersistentData data)
    {
        IsUsable();
        _state.Save(this, data);
        DoSave(data);
    }

    void IDataPersistent2.LoadPersistentData(PersistentData data)
    {
        IsUsable();
        _state.Load(this, data);
        DoLoad(data);
    }

    // As those of AssetContent.
    protected void Listen(IReactive? value, Action listener) => _listening.Begin(value, listener);
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, TCallback listener) where TCallback : Delegate => _listening.Begin(news, listener);
    protected void Listen<TCallback>(_CallbackList<TCallback>? news, Action listener) where TCallback : Delegate => _listening.Begin(news, listener);
    protected void EndWith(Action end) => _listening.Begin(end);

    protected virtual void DoInitBind() { }
    protected virtual void DoReset() { }
    protected virtual void DoWakeUp() { }
    protected virtual void DoBegin() { }
    protected virtual void DoResume() { }
    protected virtual void DoPause() { }
    protected virtual void DoBeforeRedata() { }
    protected virtual void DoRedataReset() { }
    protected virtual void DoAfterRedata() { }
    protected virtual void DoStop() { }
    protected virtual void DoShutdown() { }
    protected virtual void DoSave(PersistentData data) { }
    protected virtual void DoLoad(PersistentData data) { }

    /// <summary>Says so if the content is used after its end; one that is only destroyed still takes its steps.</summary>
    private bool IsUsable()
    {
        bool isRunning = IsRunning();
        if (_destroyed) Log.Error($"RuntimeContent {this} already destroyed.");
        return isRunning;
    }

    private bool IsRunning()
    {
        if (_shutdown) Log.Error($"RuntimeContent {this} already shutdown.");
        return !_shutdown;
    }
}
