using Varrow;

namespace GameFrameworkV1;

// What those who run the contents call; features override the steps themselves.
public abstract partial class AssetContent
{
    [Flags]
    public enum DebugLifecycleStates
    {
        BindContext = 1,
        InitBind = 2,
        WakeUp = 4,
        Load = 8,
        Begin = 16,
        BeforeRedata = 32,
        RedataReset = 64,
        AfterRedata = 128,
        Save = 256,
        Stop = 512,
        Shutdown = 1024,
    }

    /// <summary>The steps it has taken since it was bound. After a start that failed, only those are undone.</summary>
    public DebugLifecycleStates DebugLifecycleState { get; private set; }

    void IContentLifecycle.InitBind()
    {
        Bound[GetType()] = this;
        DoInitBind();
        DebugLifecycleState |= DebugLifecycleStates.InitBind;
    }

    void IContentLifecycle.WakeUp()
    {
        Reset();
        DoWakeUp();
        DebugLifecycleState |= DebugLifecycleStates.WakeUp;
    }

    void IContentLifecycle.Begin()
    {
        _listening.Nest();
        DoBegin();
        _listening.Nest();
        DoResume();
        DebugLifecycleState |= DebugLifecycleStates.Begin;
    }

    void IContentLifecycle.BeforeRedata()
    {
        _listening.End();
        DoPause();
        DoBeforeRedata();
        DebugLifecycleState |= DebugLifecycleStates.BeforeRedata;
    }

    void IContentLifecycle.RedataReset()
    {
        Reset();
        DoRedataReset();
        DebugLifecycleState |= DebugLifecycleStates.RedataReset;
    }

    void IContentLifecycle.AfterRedata()
    {
        DoAfterRedata();
        _listening.Nest();
        DoResume();
        DebugLifecycleState |= DebugLifecycleStates.AfterRedata;
    }

    void IContentLifecycle.Stop()
    {
        if (!DebugLifecycleState.HasFlag(DebugLifecycleStates.Begin)) return;
        _listening.End();
        DoPause();
        _listening.End();
        DoStop();
        DebugLifecycleState |= DebugLifecycleStates.Stop;
    }

    void IContentLifecycle.Shutdown()
    {
        _listening.Dispose();
        if (!DebugLifecycleState.HasFlag(DebugLifecycleStates.WakeUp)) return;
        DoShutdown();
        DebugLifecycleState |= DebugLifecycleStates.Shutdown;
    }

    void IAssetContentSaving.Save(PersistentData data) => Save(data);

    void IAssetContentSaving.Load(PersistentData data) => Load(data);

    void IDataPersistent2.SavePersistentData(PersistentData data) => Save(data);

    void IDataPersistent2.LoadPersistentData(PersistentData data) => Load(data);

    private void Reset()
    {
        _state.Reset(this);
        DoReset();
    }

    private void Save(PersistentData data)
    {
        _state.Save(this, data);
        DoSave(data);
        DebugLifecycleState |= DebugLifecycleStates.Save;
    }

    private void Load(PersistentData data)
    {
        _state.Load(this, data);
        DoLoad(data);
        DebugLifecycleState |= DebugLifecycleStates.Load;
    }
}
