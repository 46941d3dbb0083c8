namespace Varrow.Server;

public static partial class Client
{
    /// <summary>
    /// Signs in and gets the account's data. What failed before is tried again from there. An account that is to be deleted
    /// gets no further: then <see cref="OnDeleteRequestFound"/> is raised instead.
    /// </summary>
    public static void Bootstrap(Action<bool>? onCompleted)
    {
        Online = false;
        if (!CanBootstrap)
        {
            Complain("Cannot bootstrap!");
            onCompleted?.Invoke(false);
            return;
        }
        _bootstrapState.Begin();
        BootstrapNext(onCompleted);
    }

    private static void BootstrapNext(Action<bool>? onCompleted)
    {
        if (!_bootstrapState.Loaded(Flag.Handshake))
            Api.Handshake(isDone => BootstrapStep(Flag.Handshake, isDone, "Status failed.", onCompleted));
        else if (!_bootstrapState.Loaded(Flag.SignIn))
            SilentSignIn(onCompleted);
        else if (!_bootstrapState.Loaded(Flag.PostSignIn))
            Api.PostLogin(Auth.Token, response => PostSignIn(response, onCompleted));
        else
            ValidateData(onCompleted);
    }

    private static void BootstrapStep(Flag step, bool isDone, string complaint, Action<bool>? onCompleted)
    {
        if (isDone)
        {
            _bootstrapState.Update(step);
            BootstrapNext(onCompleted);
            return;
        }
        Complain(complaint);
        _bootstrapState.ClearCurrent();
        onCompleted?.Invoke(false);
    }

    private static void SilentSignIn(Action<bool>? onCompleted) => Auth.Initialize(isReady =>
    {
        if (isReady) Auth.SilentSignIn(isDone => BootstrapStep(Flag.SignIn, isDone, "SilentSignIn failed.", onCompleted));
        else BootstrapStep(Flag.SignIn, false, "Auth initialize failed.", onCompleted);
    });

    /// <summary>The game goes on whatever the answer is: without one, only what was bought elsewhere is missing.</summary>
    private static void PostSignIn(PostLoginResponse response, Action<bool>? onCompleted)
    {
        Online = true;
        _bootstrapState.Update(Flag.PostSignIn);
        PostLoginResponseData data = new(response);
        if (!data.AnyError) Store.Instance.UpdateServerPurchases(data.IAPAdds);
        if (RejectDeleted(data, "Rejecting SignIn...")) return;
        BootstrapNext(onCompleted);
    }

    /// <summary>Tells of it if the player has asked that the account be deleted.</summary>
    private static bool RejectDeleted(PostLoginResponseData data, string consequence)
    {
        if (data.DeleteRequestStatus is not ("pending" or "deleted")) return false;
        Logger.ServerLogError("Auth", "Trying to log into an account with delete request. " + consequence);
        OnDeleteRequestFound.Invoke(data.DeleteRequestStatus == "deleted");
        return true;
    }

    /// <summary>Save files that were lost, or are not the account's latest, are replaced by its backup.</summary>
    private static void ValidateData(Action<bool>? onCompleted)
    {
        if (ProviderHasCloudSaveCapability(CloudSettings.LastAuthProvider)
            && (CloudSettings.PendingDownload || Settings.UniversalSettings.IsCorrupted || CloudSave?.HasDamagedFile == true))
        {
            Complain("Data is corrupted, applying cloud backup...");
            CloudSave?.ApplyDownloadedData(needReload: false);
        }
        CloudSettings.PendingDownload = false;
        _bootstrapState.Clear();
        onCompleted?.Invoke(true);
    }
}
