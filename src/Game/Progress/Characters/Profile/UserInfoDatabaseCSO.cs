using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Server;

/// <summary>The name and the picture of another player.</summary>
public sealed class UserInfoRecord(string userID)
{
    public CallbackList<UserInfoRecord> OnChanged { get; set; } = new();

    public string UserID => userID;

    public string Name { get; private set; } = "";

    public string AvatarID { get; private set; } = "";

    public UserAvatarCSO AvatarCSO => UserInfoConfigs.Instance.GetAvatar(AvatarID);

    public Sprite? AvatarIcon => AvatarCSO.Icon;

    public bool HasFetched { get; private set; }

    /// <summary>When the server last answered; 0 before that.</summary>
    public double LastFetchTime { get; private set; }

    public void SetFetchedData(string name, string avatarID)
    {
        (HasFetched, LastFetchTime, Name, AvatarID) = (true, GameplayStatics.CurrentTime, name, avatarID);
        OnChanged.Invoke(this);
    }
}

/// <summary>Knows who the other players are. It asks for all of them together who were wanted within a moment.</summary>
public sealed class UserInfoDatabaseCSO : ComposedSO
{
    /// <summary>The seconds in which others can be wanted, too, and after which a lost answer is asked for again.</summary>
    private const float Delay = 2, RetryTime = 15;

    /// <summary>Seconds after which what is known may have changed.</summary>
    private const double Lasts = 60;

    [Reset] private readonly Dictionary<string, UserInfoRecord> _records = [];
    [Reset] private readonly HashSet<string> _toFetch = [];
    [Reset] private readonly HashSet<string> _beingFetched = [];
    private bool _isWaiting;

    public static UserInfoDatabaseCSO? Instance => Only<UserInfoDatabaseCSO>();

    public IReadOnlyDictionary<string, UserInfoRecord> Records => _records;

    public IReadOnlySet<string> RecordsToFetch => _toFetch;

    public IReadOnlySet<string> RecordsBeingFetched => _beingFetched;

    /// <summary>If nobody knows the player yet, the record fills soon.</summary>
    public UserInfoRecord AccessRecord(string uid)
    {
        UserInfoRecord record = GetOrCreateRecord(uid);
        if (!record.HasFetched) DirtyRecord(uid);
        return record;
    }

    public UserInfoRecord GetOrCreateRecord(string uid)
    {
        if (!_records.TryGetValue(uid, out UserInfoRecord? record)) _records[uid] = record = new(uid);
        return record;
    }

    /// <summary>Lets it be asked for anew.</summary>
    public void DirtyRecord(string uid)
    {
        if (!_beingFetched.Contains(uid) && _toFetch.Add(uid)) FetchIn(Delay);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(UserInfoCSO.Instance?.OnUsernameChanged, DirtyOwnRecord);
        Listen(UserInfoCSO.Instance?.OnAvatarChanged, DirtyOwnRecord);
    }

    private void DirtyOwnRecord()
    {
        if (Client.UserId is { } id) DirtyRecord(id);
    }

    private void FetchIn(float seconds)
    {
        if (_isWaiting) return;
        _isWaiting = true;
        Executor.Instance.Delay(seconds, FetchAll, isRealtime: true);
    }

    private void FetchAll()
    {
        _isWaiting = false;
        double old = GameplayStatics.CurrentTime - Lasts;
        string[] ids =
        [
            .. _records.Values.Where(record => record.LastFetchTime <= old).Select(static record => record.UserID).Union(_toFetch).Except(_beingFetched),
        ];
        if (ids.Length == 0) return;
        _beingFetched.UnionWith(ids);
        Client.GetUsersInfo(ids, response =>
        {
            _beingFetched.ExceptWith(ids);
            if (!response.IsSuccess)
            {
                FetchIn(RetryTime);
                return;
            }
            foreach (UsersInfoResponseData.Entry entry in response.Results.Where(static entry => entry.Error == ""))
            {
                _toFetch.Remove(entry.UserID);
                GetOrCreateRecord(entry.UserID).SetFetchedData(entry.Name, entry.Avatar);
            }
        });
    }
}
