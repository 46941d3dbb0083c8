/*
 * Runs the player's account requests and hands the answers on in the form that the game uses.
 * Uploads and progress reports each hold a state flag while they are under way. An upload asked
 * for during another is remembered and run afterwards, once for all who asked. The account
 * questions go through Ask, which sends them only while Online is true.
 */
namespace Varrow.Server;

public static partial class Client
{
    /// <summary>Called after the upload that follows the present one.</summary>
    private static Action<bool>? _pendingUpload;

    /// <summary>Keeps a copy of the save files on the server, if the account can have one.</summary>
    public static void Upload(Action<bool>? onCompleted)
    {
        // Answers false without a complaint and without remembering the wish, since this account
        // can't have a backup.
        if (CloudSave == null || !ProviderHasCloudSaveCapability(CloudSettings.LastAuthProvider))
        {
            onCompleted?.Invoke(false);
            return;
        }
        if (!_uploadState.Empty)
        {
            // The running upload packed the files when it began, so later changes need another.
            // Three calls meanwhile give one more upload, whose result all three get. The empty
            // delegate stands in for a null callback, which would leave the field null and lose
            // the wish.
            _pendingUpload += onCompleted ?? (static _ => { });
            return;
        }
        if (!CanUpload)
        {
            Complain($"Cannot upload! Online {Online} BSS {_bootstrapState.Current} CPS {_changeProviderState.Current}");
            // Only the wish is kept, not the callback, because the caller gets its answer here.
            // Callbacks that already wait stay in place.
            _pendingUpload ??= static _ => { };
            onCompleted?.Invoke(false);
            return;
        }
        // Set before the call, because CloudSave can answer at once when it refuses. Set
        // afterwards, the flag would never be cleared and later uploads would only queue.
        _uploadState.Update(Flag.Upload);
        // Taken before the upload, so that what is recorded is the time of the backup, not of the
        // answer.
        double time = TimeUtils.CurrentSeconds;
        CloudSave.Upload(result =>
        {
            if (result == CloudSave.Result.Done) Settings.LastCloudSaveSynced = time;
            // Skipped counts as true here, though only Done moves the sync time. The flag is still
            // set, so an Upload from inside this callback queues and is picked up below.
            onCompleted?.Invoke(result != CloudSave.Result.Failed);
            _uploadState.Clear();
            if (_pendingUpload is not { } pending) return;
            // Emptied before the next Upload, so callers who come during it gather for the one
            // after and nobody is called twice.
            _pendingUpload = null;
            Upload(pending);
        });
    }

    public static void Progress(ProgressData data, Action<bool>? onCompleted)
    {
        if (!CanProgress)
        {
            Complain("Cannot progress!");
            onCompleted?.Invoke(false);
            return;
        }
        _progressState.Update(Flag.Progress);
        Api.Progress(data, Auth.Token, response =>
        {
            // The flag is cleared only after the caller has had its answer.
            onCompleted?.Invoke(response.IsSuccess);
            _progressState.Clear();
        });
    }

    /// <summary>
    /// Only asks the server; the save files on this device are not touched here.
    /// </summary>
    public static void DeleteAccount(Action<ResponseData>? onCompleted) => Ask<ServerResponse, ResponseData>(
        nameof(DeleteAccount), answer => Api.DeleteAccount(Auth.Token, answer), response => new(response), onCompleted);

    public static void GetUserInfo(Action<UserInfoResponseData>? onCompleted) => Ask<UserInfoResponse, UserInfoResponseData>(
        nameof(GetUserInfo), answer => Api.GetUserInfo(Auth.Token, answer), response => new(response), onCompleted);

    /// <summary>Changes what the server tells others of the player. What is empty stays as it is.</summary>
    public static void UpdateUserInfo(string? newName, string? newAvatarId, Action<UserInfoResponseData>? onCompleted) =>
        Ask<UserInfoResponse, UserInfoResponseData>(nameof(UpdateUserInfo),
            answer => Api.UpdateUserInfo(newName, newAvatarId, Auth.Token, answer), response => new(response), onCompleted);

    public static void GetUsersInfo(IReadOnlyList<string> userIds, Action<UsersInfoResponseData>? onCompleted) =>
        Ask<UsersInfoResponse, UsersInfoResponseData>(
            nameof(GetUsersInfo), answer => Api.GetUsersInfo(userIds, Auth.Token, answer), response => new(response), onCompleted);

    /// <summary>Asks only while the server knows the player; else the answer is at once that of a broken connection.</summary>
    private static void Ask<TResponse, TData>(
        string what, Action<Action<TResponse>> question, Func<TResponse, TData> read, Action<TData>? onCompleted)
        where TResponse : ServerResponse, new()
    {
        // The questions read Auth.Token inside their lambdas, so it is fetched only once this
        // check has passed.
        if (Online)
        {
            question(response => onCompleted?.Invoke(read(response)));
            return;
        }
        Complain($"Cannot {what}!");
        // Takes the same path through read as a real answer, so callers need no separate case for
        // being offline.
        onCompleted?.Invoke(read(ServerResponse.NetworkErrorResponse<TResponse>()));
    }
}
