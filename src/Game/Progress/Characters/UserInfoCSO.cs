using Engine;
using OstrelExtra.Composition;

/// <summary>How other players see this one.</summary>
[DeclaredOnly]
public sealed class UserInfoCSO : ComposedSO;

/// <summary>A portrait that the player can choose.</summary>
[DeclaredOnly]
public sealed class UserAvatarCSO : ComposedSO;

/// <summary>The player has been given the portrait above it.</summary>
public sealed class AvatarStatefulAvailableCSO : VariableBoolCSO;
