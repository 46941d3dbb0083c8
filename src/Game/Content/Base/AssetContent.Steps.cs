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

    /// <summary>The steps it has taken since it was bound. They decide which are undone at the end: those of a start that failed halfway.</summary>
    public DebugLifecycleStates StepsTaken { get; private set; }

    void IContentLifecycle.InitBind()
    {
        Bound[GetType()] = this;
        DoInitBind();
        StepsTaken |= DebugLifecycleStates.InitBind;
    }

    void IContentLifecycle.WakeUp()
    {
        Reset();
        DoWakeUp();
        StepsTaken |= DebugLifecycleStates.WakeUp;
    }

    void IContentLifecycle.Begin()
    {
        _listening.Nest();
        DoBegin();
        _listening.Nest();
        DoResume();
        StepsTaken |= DebugLifecycleStates.Begin;
    }

    void IContentLifecycle.BeforeRedata()
    {
        _listening.End();
        DoPause();
        DoBeforeRedata();
        StepsTaken |= DebugLifecycleStates.BeforeRedata;
    }

    void IContentLifecycle.RedataReset()
    {
        Reset();
        DoRedataReset();
        StepsTaken |= DebugLifecycleStates.RedataReset;
    }

    void IContentLifecycle.AfterRedata()
    {
        DoAfterRedata();
        _listening.Nest();
        DoResume();
        StepsTaken |= DebugLifecycleStates.AfterRedata;
    }

    void IContentLifecycle.Stop()
    {
        if (!StepsTaken.HasFlag(DebugLifecycleStates.Begin)) return;
        _listening.End();
        DoPause();
        _listening.End();
        DoStop();
        StepsTaken |= DebugLifecycleStates.Stop;
    }

    void IContentLifecycle.Shutdown()
    {
        _listening.Dispose();
        if (!StepsTaken.HasFlag(DebugLifecycleStates.WakeUp)) return;
        DoShutdown();
        StepsTaken |= DebugLifecycleStates.Shutdown;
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
        StepsTaken |= DebugLifecycleStates.Save;
    }

    private void Load(PersistentData data)
    {
        _state.Load(this, data);
        DoLoad(data);
        StepsTaken |= DebugLifecycleStates.Load;
    }
}
