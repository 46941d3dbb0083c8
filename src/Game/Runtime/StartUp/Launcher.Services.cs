using Brackwen;
using Brackwen.SplitTestV2Feature;
using Engine;
using Selvane.Sdk.Ads;
using Varrow;
using Varrow.Server;

// The services that may fail, and what the player can do then.
public sealed partial class Launcher
{
    /// <summary>In seconds.</summary>
    private const double StoreTimeLimit = 1;

    /// <summary>Gets the split tests ready. They may change what the store sells and which advertisements come.</summary>
    private async Task PrepareSplitTests()
    {
        try
        {
            await LauncherController.Initialization;
        }
        catch (Exception exception)
        {
            // Then there are no tests.
            Log.Exception(exception, this);
        }
        Start(InitiationStep.SplitTest, SplitTestHub.Instance.Initialize, LoadingFlag.SplitTestsReady);
        await Reach(LoadingFlag.SplitTestsReady);
        Mediation.ShouldRequestLoadAds();
        if (SplitTestManager.Instance?.Segmentation?.Get("on") is 1.0 && MeridelSDKRootObject.Instance?.Root is { } root) Segmentation.Setup(root).Forget();
        await OpenStore();
    }

    /// <summary>A slow one gets ready while the player plays.</summary>
    private async Task OpenStore()
    {
        InitiationTracker.Instance.StartStep(InitiationStep.Store);
        Store store = Store.Instance;
        store.Initialize();
        bool isReady = await MainThread.Until(() => store.Ready, StoreTimeLimit);
        InitiationTracker.Instance.CompleteStep(InitiationStep.Store, isReady ? InitiationStepResult.Success : InitiationStepResult.Skip);
        Add(LoadingFlag.StoreReady);
    }

    private void HandleTime(TimeController clock)
    {
        Add(LoadingFlag.TimeSyncedGrace);
        if (!clock.Synced)
        {
            AskToRetry(TimeController.Instance.OptionalSynchronize);
            return;
        }
        TimeController.Instance.Changed -= HandleTime;
        InitiationTracker.Instance.CompleteStep(InitiationStep.TimeSync, InitiationStepResult.Success);
        Add(LoadingFlag.TimeSynced);
    }

    private void SignIn()
    {
        bool wasDamaged = Client.CloudSave is { HasDamagedFile: true };
        Client.OnDeleteRequestFound += HandleDeleteRequest;
        Client.Bootstrap(isDone =>
        {
            Client.OnDeleteRequestFound -= HandleDeleteRequest;
            if (!isDone)
            {
                AskToRetry(SignIn);
                return;
            }
            InitiationTracker.Instance.CompleteStep(InitiationStep.ClientServer, InitiationStepResult.Success);
            if (wasDamaged) TellOfDamage();
            else Add(LoadingFlag.ClientReady);
        });
    }

    /// <summary>Saves are lost: the server had a copy, or the player begins anew where nothing is left. Whoever leaves is asked again.</summary>
    private void TellOfDamage()
    {
        bool isLost = Client.CloudSave is { HasDamagedFile: true };
        LauncherPopupController.Instance!.Show(damageQuestion!, data: new AlertPopupData
        {
            TitleText = T._("General/Oops"),
            MessageText = T._(isLost ? "Start/Damaged" : "Start/Copy from server"),
            YesText = T._("Start/Go on"),
            NoText = T._("Start/Quit"),
            HasNoButton = isLost,
            onInteraction = goesOn =>
            {
                if (goesOn) Add(LoadingFlag.ClientReady);
                else GameRun.Current?.Quit();
            },
        });
    }

    private static void HandleDeleteRequest(bool isDeleted)
    {
        Client.OnDeleteRequestFound -= HandleDeleteRequest;
        InitiationTracker.Instance.CompleteStep(InitiationStep.ClientServer, InitiationStepResult.AccountDeleted);
        if (isDeleted) LauncherPopupController.Instance?.Show<DeleteAccountSuccessPopup>(dismissCurrent: true, pauseCurrent: false);
        else LauncherPopupController.Instance?.Show<DeleteAccountPendingPopup>(
            data: new DeleteAccountPendingPopup.Data(), dismissCurrent: true, pauseCurrent: false);
    }

    /// <summary>One question at a time. The closed popup has gone a frame later: if it fails at once, the player must be asked again.</summary>
    private void AskToRetry(Action retry)
    {
        if (LauncherPopupController.Instance is { Container.Current: not ConnectionPopup } popups)
            popups.Show<ConnectionPopup>(data: new ConnectionPopup.Data { retry = () => this.WaitForNextFrame(retry) });
    }
}
