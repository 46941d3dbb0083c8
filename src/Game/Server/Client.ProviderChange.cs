using Brackwen;
using Varrow.Authentication;

namespace Varrow.Server;

public static partial class Client
{
    public static void PrepareChangeProviderSignInAttempt(SignInAttempt attempt) => OnChangeProviderSignInAttempt.Invoke(attempt);

    /// <summary>Signs in with another provider and brings that account's data here. The former account's is uploaded first.</summary>
    public static void ChangeProvider(AuthProvider provider, Action<bool>? onCompleted)
    {
        if (CanChangeProvider)
        {
            new ProviderChange(provider, onCompleted).Begin();
            return;
        }
        Complain("Cannot change provider!");
        onCompleted?.Invoke(false);
    }

    /// <summary>One change of the provider. Its steps stand in their order; each waits for the answer to the one before.</summary>
    private sealed class ProviderChange(AuthProvider provider, Action<bool>? onCompleted)
    {
        private string? _formerUser;

        public void Begin()
        {
            _changeProviderState.Begin();
            if (CloudSave == null) OnUploaded(isDone: true);
            else CloudSave.Upload(result => OnUploaded(result != CloudSave.Result.Failed));
        }

        private void OnUploaded(bool isDone)
        {
            if (GoesOn(Flag.Upload, isDone))
                Api.Progress(SaveLoadStatics.CreateProgressData(), Auth.Token, response => OnProgressTold(response.IsSuccess));
        }

        private void OnProgressTold(bool isDone)
        {
            if (!GoesOn(Flag.Progress, isDone)) return;
            _formerUser = UserId;
            // Until the new account's data is here, that on the disk belongs to nobody.
            CloudSettings.PendingDownload = ProviderHasCloudSaveCapability(provider);
            Auth.SignIn(provider, OnSignedIn);
        }

        private void OnSignedIn(bool isDone)
        {
            if (!isDone) CloudSettings.PendingDownload = false;
            if (!GoesOn(Flag.SignIn, isDone)) return;
            if (UserId == _formerUser) Complete();
            else Api.PostLogin(Auth.Token, OnAccountKnown);
        }

        private void OnAccountKnown(PostLoginResponse response)
        {
            _changeProviderState.Update(Flag.PostSignIn);
            PostLoginResponseData data = new(response);
            Store.Instance.DeactivateAllProducts();
            if (!data.AnyError) Store.Instance.UpdateServerPurchases(data.IAPAdds);
            if (RejectDeleted(data, "Rejecting ChangeProvider..."))
            {
                Auth.OnAccountDeletePendingPostSignIn();
                CloudSettings.PendingDownload = false;
                onCompleted?.Invoke(false);
                return;
            }
            bool hasBackup = ProviderHasCloudSaveCapability(provider);
            IsDataNewlyCloned = !hasBackup || CloudSave?.HasUnappliedData != true;
            if (hasBackup) CloudSave?.ApplyDownloadedData(needReload: true);
            else CloudSave?.ReapplyCurrentData(needReload: true);
            // What was bought is part of that data.
            Store.Instance.ActivatePurchasedProducts();
            Complete();
        }

        private void Complete()
        {
            CloudSettings.PendingDownload = false;
            _changeProviderState.Clear();
            onCompleted?.Invoke(true);
        }

        /// <summary>Notes a step that worked. After one that failed it is all over.</summary>
        private bool GoesOn(Flag step, bool isDone)
        {
            if (isDone)
            {
                _changeProviderState.Update(step);
                return true;
            }
            // All of it again the next time: by then the player may have gone on playing.
            _changeProviderState.Clear();
            onCompleted?.Invoke(false);
            return false;
        }
    }
}
