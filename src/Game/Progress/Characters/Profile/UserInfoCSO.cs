using System.Text.RegularExpressions;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow.Server;

/// <summary>What is wrong with a name.</summary>
public enum UsernameFailType
{
    None = 0,
    ContainBadWord = 1,

    /// <summary>The name has other characters than letters and digits, or is too long.</summary>
    NeedLetterOrDigit = 2,
    NeedAtLeast3Chars = 3,
}

/// <summary>How other players see this one. The server keeps it.</summary>
public sealed partial class UserInfoCSO : ComposedSO
{
    public string defaultUsername = "PlayerX";
    public string defaultAvatarID = "";
    [Needed] public UserNameChangeCSO userNameChange = null!;

    /// <summary>In seconds.</summary>
    private const float RetryTime = 30;

    private bool _hasAsked, _isAsking, _isKnown;

    public static UserInfoCSO? Instance => Only<UserInfoCSO>();

    public CallbackList<UserInfoCSO> OnUsernameChanged { get; set; } = new();

    public CallbackList<UserInfoCSO> OnAvatarChanged { get; set; } = new();

    [field: Saved(nameof(Username), Start = nameof(defaultUsername))] public string Username { get; private set; } = "";

    [field: Saved(nameof(AvatarID), Start = nameof(defaultAvatarID))] public string AvatarID { get; private set; } = "";

    public UserNameChangeCSO UserNameChange => userNameChange;

    /// <summary>All pictures that the player can choose from.</summary>
    public UserAvatarContainer? AvatarContainer { get; private set; }

    public UserAvatarCSO Avatar => UserInfoConfigs.Instance.GetAvatar(AvatarID);

    public Sprite? AvatarIcon => Avatar.Icon;

    public static void CheckUsername(string? name, out bool valid, out string? failMessage, out UsernameFailType failType)
    {
        (failType, failMessage) = true switch
        {
            _ when string.IsNullOrWhiteSpace(name) => (UsernameFailType.NeedLetterOrDigit, "Name must contain at least one letter or digit"),
            _ when name.Length < 3 => (UsernameFailType.NeedAtLeast3Chars, "Name must be at least 3 characters long"),
            _ when !Allowed.IsMatch(name) => (UsernameFailType.NeedLetterOrDigit, "Name must contain at least one letter or digit"),
            _ when BadWordChecker.ContainsBadWord(name) => (UsernameFailType.ContainBadWord, "Contains bad word"),
            _ => (UsernameFailType.None, null),
        };
        valid = failType == UsernameFailType.None;
    }

    public void UpdateUsername(string newName, Action<bool>? onComplete) => Update(newName, null, success =>
    {
        onComplete?.Invoke(success);
        if (!success) return;
        userNameChange.OnNameChanged();
        OnUsernameChanged.Invoke(this);
    });

    public void UpdateAvatarID(string newAvatarID, Action<bool>? onComplete) => Update(null, newAvatarID, success =>
    {
        onComplete?.Invoke(success);
        if (success) OnAvatarChanged.Invoke(this);
    });

    public void FetchInfoFromServer()
    {
        BlockUIStatics.RegisterInvisibleBlocker(this);
        _isAsking = true;
        Client.GetUserInfo(response =>
        {
            BlockUIStatics.UnregisterInvisibleBlocker(this);
            _isAsking = false;
            Read(response);
        });
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        AvatarContainer = this.GetChild<UserAvatarContainer>();
    }

    protected override void DoResume()
    {
        base.DoResume();
        _hasAsked = _isAsking = _isKnown = false;
        Listen(Client.OnStateChanged, AskOnce);
        Listen(Updater.Every(RetryTime), AskAgain);
        AskOnce();
    }

    /// <summary>Asks for the player's data once, as soon as the server knows them.</summary>
    private void AskOnce()
    {
        if (_hasAsked || !Client.Online) return;
        _hasAsked = true;
        FetchInfoFromServer();
    }

    /// <summary>For a lost answer nobody waits.</summary>
    private void AskAgain()
    {
        if (!_hasAsked || _isAsking || _isKnown || !Client.Online) return;
        _isAsking = true;
        Client.GetUserInfo(response =>
        {
            _isAsking = false;
            // Meanwhile the player may have taken another name.
            if (!_isKnown) Read(response);
        });
    }

    /// <summary>One letter or digit at least among up to 20 characters.</summary>
    [GeneratedRegex(@"^(?=.*[a-zA-Z0-9])[a-zA-Z0-9 _-]{1,20}\z")]
    private static partial Regex Allowed { get; }

    /// <param name="name">Null to keep it; so with the picture.</param>
    private void Update(string? name, string? avatar, Action<bool> onComplete)
    {
        object blocker = new();
        BlockUIStatics.RegisterBlocker(blocker);
        Client.UpdateUserInfo(name, avatar, response =>
        {
            BlockUIStatics.UnregisterBlocker(blocker);
            onComplete(Read(response));
        });
    }

    /// <summary>What an answer leaves out stays as it was.</summary>
    private bool Read(UserInfoResponseData response)
    {
        if (!response.IsSuccess) return false;
        if (response.Username != "") Username = response.Username;
        if (response.AvatarID != "") AvatarID = response.AvatarID;
        return _isKnown = true;
    }
}

/// <summary>How often the player may have another name, and what it costs.</summary>
public sealed class UserNameChangeCSO : ComposedSO
{
    /// <summary>How often it has happened.</summary>
    [Needed] public VariableDoubleCSO buyCount = null!;

    public double numFreeChanges;

    public VariableDoubleCSO ChangedCount => buyCount;

    public double NumFreeChanges => numFreeChanges;

    /// <summary>The price of each change after the free ones.</summary>
    public CurrencyCostCSO? Cost { get; private set; }

    public void OnNameChanged() => buyCount.SetCurrentValue(buyCount.Value + 1);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Cost = this.GetChild<CurrencyCostCSO>();
    }
}
