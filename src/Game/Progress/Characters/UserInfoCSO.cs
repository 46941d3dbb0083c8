using Engine;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>How other players see this one.</summary>
[DeclaredOnly]
public sealed class UserInfoCSO : ComposedSO;

/// <summary>A portrait that the player can choose.</summary>
[DeclaredOnly]
public sealed class UserAvatarCSO : ComposedSO, IRewardTarget
{
    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        if (this.Iterate().OfType<AvatarStatefulAvailableCSO>().FirstOrDefault() is { } owned) owned.SetCurrentValue(true);
        else Logger.Error(nameof(RewardCommons), "Avatar {0} need {1} to support reward", this, nameof(AvatarStatefulAvailableCSO));
    }
}

/// <summary>The player has been given the portrait above it.</summary>
public sealed class AvatarStatefulAvailableCSO : VariableBoolCSO;
