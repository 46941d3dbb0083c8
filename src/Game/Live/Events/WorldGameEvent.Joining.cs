using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow.Idle;
using Varrow.Server;

// Joining an event makes its world begin anew.
public sealed partial class WorldGameEvent
{
    private const string JoinFailed = "last_attempt_to_join_was_errored";

    /// <summary>The run for which the world was made ready. The score belongs to it.</summary>
    [field: Saved("LastResetServerEventID")] public string LastResetServerEventID { get; private set; } = "";

    /// <summary>How often the player has joined.</summary>
    [field: Saved("JoinCount")] public int JoinCount { get; private set; }

    public CallbackList OnJoined { get; set; } = new();

    /// <param name="onDone">Called with whether the player takes part now.</param>
    /// <param name="onNetworkError">Called in its place if there was no answer.</param>
    public void TryJoin(Action<bool>? onDone, Action? onNetworkError)
    {
        if (!LiveData.HasStarted || LiveData.HasEnded)
        {
            LogError(LiveData.HasEnded ? "already ended, can not join" : "not started, can not join");
            onDone?.Invoke(false);
            return;
        }
        if (!IsServerEvent)
        {
            onNetworkError?.Invoke();
            return;
        }
        Log("JOINING EVENT _ SERVER");
        object blocker = (this, "joinEvent");
        BlockUIStatics.RegisterBlocker(blocker);
        Client.JoinEvent(ServerEventID, answer =>
        {
            BlockUIStatics.UnregisterBlocker(blocker);
            Log($"JOINING EVENT _ SUCCESS_SERVER: {answer.IsSuccess} ERR: {answer.ErrorCode} _ {answer.ErrorMessage}");
            if (answer.IsSuccess)
            {
                DoJoinEvent();
                onDone?.Invoke(true);
                return;
            }
            Log("JOINING EVENT _ FAILED");
            if (LastResetServerEventID == "") LastResetServerEventID = JoinFailed;
            if (answer.IsError) onDone?.Invoke(false);
            else onNetworkError?.Invoke();
        });
    }

    /// <param name="needFetch">True if it would help to ask the server first.</param>
    public bool CheckAllowEnter(out bool needFetch, out bool showOffline)
    {
        needFetch = showOffline = false;
        if (!LiveData.HasStarted || LiveData.HasEnded)
        {
            LogError(LiveData.HasEnded ? "already ended, can not enter" : "not started, can not enter");
            return false;
        }
        if (IsServerEvent) return true;
        LogError("not server event, can not enter");
        needFetch = showOffline = true;
        return false;
    }

    /// <summary>Makes the world ready if that has not been done for this run of the event.</summary>
    public void CheckOnEnter()
    {
        if (!IsServerEvent) throw new InvalidOperationException("ServerEventID is null. Must not enter");
        Log($"Enter check: {ServerEventID} vs {LastResetServerEventID}");
        if (LastResetServerEventID == "" || LastResetServerEventID == ServerEventID) return;
        LogError($"Event {Name} did not reset (last reset id: {LastResetServerEventID} vs now {ServerEventID}). Reseting now...");
        ResetDataForNewEvent();
    }

    private void DoJoinEvent()
    {
        ResetDataForNewEvent();
        LiveData.SetJoined();
        CountJoin();
    }

    private void CountJoin()
    {
        Log("JOINING EVENT _ SUCCESS_CLIENT");
        JoinCount++;
        ReportJoin();
        OnJoined.Invoke();
    }

    private void ResetDataForNewEvent()
    {
        Log("Reseting for new event...");
        ResetEventWorld();
        // What the world begins with is not earned.
        (CashAcquired, MilesReachedAnalyticed, MilesTold) = (0, 0, 0);
        OnMilestoneChanged.Invoke();
        OnProgressChanged.Invoke();
    }

    /// <summary>Resets the world of the event. Nothing is saved until all of it is done.</summary>
    private void ResetEventWorld()
    {
        GameplayStatics.IsSavingBlocked_ByWorldGameEvent = true;
        try
        {
            if (world != null) ResetEventWorld(world);
            LastResetServerEventID = ServerEventID;
        }
        finally
        {
            GameplayStatics.IsSavingBlocked_ByWorldGameEvent = false;
        }
    }

    private void ResetEventWorld(World at)
    {
        AssetContent[] contents = [.. at.FindBeside<AssetContent>()];
        IContentLifecycle[] fresh = [.. contents.Except(eventResetExclusions).Except([this])];
        IEventWorldElement[] elements = [.. contents.OfType<IEventWorldElement>().OrderBy(static element => element.ExecutionOrder)];
        Log($"ResetEventWorld: Found {contents.Length} contents, {fresh.Length} will be reset, and found {elements.Length} elements");
        foreach (IContentLifecycle content in fresh) content.BeforeRedata();
        foreach (IContentLifecycle content in fresh) content.RedataReset();
        foreach (IContentLifecycle content in fresh) content.AfterRedata();

        at.SetCurrencyTemp(Currency.Gold, firstCash);
        at.SetCurrencyTemp(Currency.BizPoint, 0);
        foreach (IWorldHooker hooker in contents.OfType<IWorldHooker>()) hooker.OnBeforeJoinEvent();
        at.UpdateLastActiveTime();
        if (at.GetRawLogSet()?.Storages.FirstOrDefault() is { } logs && at.Compositions.TreeSystem.DefaultTree is { } tree)
            logs.ReplacePackages([.. Enumerable.Range(0, firstLogs).Select(_ => tree.CreatePackageData())]);
        foreach (IEventWorldElement element in elements) element.OnBeforeJoinEvent_Phase1();
        foreach (IEventWorldElement element in elements) element.OnBeforeJoinEvent_Phase2();
        at.UpdateLastActiveTime();
    }
}
