using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

/// <summary>
/// A content that a feature makes while the game runs. It catches up on the steps that all others have taken, from the
/// next frame on; whoever made it saves and destroys it.
/// </summary>
[DeclaredOnly]
public abstract class RuntimeContent(IContentFunctioningContext context) : IRuntimeContent, IContentLifecycle, IDataPersistent2
{
    public IContentFunctioningContext Context => context;

    public Universe? Universe => null;

    public World? World => null;

    public void BindContext(IContentFunctioningContext functioningContext) { }

    public void Destroy() { }

    void IContentLifecycle.InitBind() { }
    void IContentLifecycle.WakeUp() { }
    void IContentLifecycle.Begin() { }
    void IContentLifecycle.BeforeRedata() { }
    void IContentLifecycle.RedataReset() { }
    void IContentLifecycle.AfterRedata() { }
    void IContentLifecycle.Stop() { }
    void IContentLifecycle.Shutdown() { }
    void IDataPersistent2.SavePersistentData(PersistentData data) { }
    void IDataPersistent2.LoadPersistentData(PersistentData data) { }

    protected virtual void DoInitBind() { }
    protected virtual void DoWakeUp() { }
    protected virtual void DoBegin() { }
    protected virtual void DoBeforeRedata() { }
    protected virtual void DoRedataReset() { }
    protected virtual void DoAfterRedata() { }
    protected virtual void DoStop() { }
    protected virtual void DoShutdown() { }
    protected virtual void DoSave(PersistentData data) { }
    protected virtual void DoLoad(PersistentData data) { }
}
