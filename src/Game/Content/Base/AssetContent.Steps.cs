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

    /// <summary>The steps it has taken since it was bound, for whoever looks for a fault.</summary>
    public DebugLifecycleStates DebugLifecycleState { get; private set; }

    void IContentLifecycle.InitBind()
    {
        DoInitBind();
        DebugLifecycleState |= DebugLifecycleStates.InitBind;
    }

    void IContentLifecycle.WakeUp()
    {
        DoReset();
        DoWakeUp();
        DebugLifecycleState |= DebugLifecycleStates.WakeUp;
    }

    void IContentLifecycle.Begin()
    {
        DoBegin();
        DoResume();
        DebugLifecycleState |= DebugLifecycleStates.Begin;
    }

    void IContentLifecycle.BeforeRedata()
    {
        DoPause();
        DoBeforeRedata();
        DebugLifecycleState |= DebugLifecycleStates.BeforeRedata;
    }

    void IContentLifecycle.RedataReset()
    {
        DoReset();
        DoRedataReset();
        DebugLifecycleState |= DebugLifecycleStates.RedataReset;
    }

    void IContentLifecycle.AfterRedata()
    {
        DoAfterRedata();
        DoResume();
        DebugLifecycleState |= DebugLifecycleStates.AfterRedata;
    }

    void IContentLifecycle.Stop()
    {
        DoPause();
        DoStop();
        DebugLifecycleState |= DebugLifecycleStates.Stop;
    }

    void IContentLifecycle.Shutdown()
    {
        DoShutdown();
        DebugLifecycleState |= DebugLifecycleStates.Shutdown;
    }

    void IAssetContentSaving.Save(PersistentData data) => Save(data);

    void IAssetContentSaving.Load(PersistentData data) => Load(data);

    void IDataPersistent2.SavePersistentData(PersistentData data) => Save(data);

    void IDataPersistent2.LoadPersistentData(PersistentData data) => Load(data);

    private void Save(PersistentData data)
    {
        DoSave(data);
        DebugLifecycleState |= DebugLifecycleStates.Save;
    }

    private void Load(PersistentData data)
    {
        DoLoad(data);
        DebugLifecycleState |= DebugLifecycleStates.Load;
    }
}
