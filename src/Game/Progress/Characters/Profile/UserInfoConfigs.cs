using Engine;

/// <summary>All pictures that players can have.</summary>
public sealed class UserInfoConfigs : AuthoredAsset
{
    public List<UserAvatarCSO> avatars = [];

    /// <summary>For players without one, or with one that this game doesn't know.</summary>
    [Needed] public UserAvatarCSO defaultAvatar = null!;

    /// <summary>What is behind the pictures, in turns.</summary>
    public List<Color> grounds = [];

    private Dictionary<string, UserAvatarCSO>? _byId;

    public static UserInfoConfigs Instance => Assets.Find<UserInfoConfigs>("UserInfoConfigs") ?? new();

    public UserAvatarCSO GetAvatar(string? id) =>
        (_byId ??= avatars.ToDictionary(static avatar => avatar.AvatarID)).GetValueOrDefault(id ?? "") ?? defaultAvatar;

    /// <summary>The background of an avatar, which grows lighter towards the shoulders.</summary>
    public TwoTone GetGround(UserAvatarCSO avatar)
    {
        Color ground = grounds[Math.Max(avatars.IndexOf(avatar), 0) % grounds.Count];
        return new(ground, Color.Lerp(ground, Color.White, 0.6f));
    }
}
