using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

public enum UserAvatarType
{
    Free = 0,
    Premium = 1,
    Special = 2,
    Event = 3,
}

/// <summary>A picture that the player can choose.</summary>
public sealed class UserAvatarCSO : ComposedSO, IRewardTarget
{
    /// <summary>The server keeps it, so it stays.</summary>
    public string avatarID = "";

    [Needed] public Sprite icon = null!;

    /// <summary>The whole person, from head to foot.</summary>
    [Needed] public Sprite figure = null!;

    /// <summary>Authored: drawn in the icon's place wherever there is room, so that the picture can move.</summary>
    public SceneObject? iconPrefab;

    public UserAvatarType type;
    [LocaleKey] public string nameKey = "";

    /// <summary>Tells players how they get the picture.</summary>
    [LocaleKey] public string descKey = "";

    public string AvatarID => avatarID;

    public UserAvatarType Type => type;

    public Sprite Icon => icon;

    public SceneObject? AvatarIconPrefab => iconPrefab;

    /// <summary>Null for a picture that is drawn as an object.</summary>
    public Sprite? StillIcon => iconPrefab == null ? icon : null;

    public Sprite Figure => figure;

    public TwoTone Ground => UserInfoConfigs.Instance.GetGround(this);

    public string DisplayName => T._(nameKey);

    public string Desc => string.Format(T._(descKey), DisplayName);

    /// <summary>Null for a picture that everybody has.</summary>
    public AvailableCSO? Available { get; private set; }

    /// <summary>Null if it can't be bought.</summary>
    public BuyableCSO? Buyable { get; private set; }

    /// <summary>Null for one that needs no announcement.</summary>
    public UserAvatarNotiCSO? Noti { get; private set; }

    /// <summary>Whoever hires them may have the picture; null if it doesn't depend on anybody.</summary>
    public Supervisor? Manager { get; private set; }

    World? IRewardTarget.World => WorldIfAny;

    public bool IsAvailable => Available?.IsAvailable ?? true;

    /// <summary>Pays and gets it, or does nothing.</summary>
    public void Buy()
    {
        if (IsAvailable || Buyable is not { Buyable: true }) return;
        using ResourceContextual.AllScope scope = new("user_buy_avatar", avatarID);
        Buyable.Buy();
        // Whoever has paid for it knows.
        Noti?.SeenNoti();
    }

    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        if (this.Iterate().OfType<AvatarStatefulAvailableCSO>().FirstOrDefault() is { } owned) owned.SetCurrentValue(true);
        else Logger.Error(nameof(RewardCommons), "Avatar {0} need {1} to support reward", this, nameof(AvatarStatefulAvailableCSO));
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        (Available, Buyable, Noti) = (this.GetChild<AvailableCSO>(), this.GetChild<BuyableCSO>(), this.GetChild<UserAvatarNotiCSO>());
        Manager = this.GetChild<UserAvatarUnlockByManagerCSO>()?.supervisor;
    }
}

/// <summary>The player has been given the picture above it.</summary>
public sealed class AvatarStatefulAvailableCSO : VariableBoolCSO;

/// <summary>A manager has been hired, and lends the player their face.</summary>
public sealed class UserAvatarUnlockByManagerCSO : AGameStateCSO
{
    [Needed] public Supervisor supervisor = null!;

    protected override bool Calculate() => supervisor.IsHired;

    protected override void Follow() => Listen(supervisor.GrowthModule.Unlockable.IsUnlocked, Refresh);
}

/// <summary>The player can have the picture above it, and has not seen that yet.</summary>
public sealed class UserAvatarNotiCSO : NotiCSO
{
    [Saved("_hasNoti")] private bool _hasNoti;

    public UserAvatarCSO Avatar => RequireNearestParent<UserAvatarCSO>();

    [field: Saved("IsNotiSeen")] public bool IsNotiSeen { get; private set; }

    public void SeenNoti()
    {
        if (!HasNoti) return;
        (IsNotiSeen, _hasNoti) = (true, false);
        CheckNoti();
    }

    protected override bool FindNoti() => _hasNoti |= !IsNotiSeen && Avatar.IsAvailable;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Avatar.Available, CheckNoti);
        CheckNoti();
    }
}

/// <summary>The pictures that the player can choose from, in the order in which they stand below it.</summary>
public sealed class UserAvatarContainer : ComposedSO
{
    /// <summary>Calls while there is a new one.</summary>
    [Needed] public NotiGroupCSO noti = null!;

    public IReadOnlyList<UserAvatarCSO> Avatars { get; private set; } = [];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Avatars = [.. Children.OfType<UserAvatarCSO>()];
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (UserAvatarNotiCSO own in Avatars.Select(static avatar => avatar.Noti).OfType<UserAvatarNotiCSO>()) noti.AddNoti(own);
    }
}
