using Brackwen;
using Engine;
using OstrelExtra.Composition;

namespace GameFrameworkV1.Compositions.Values;

/// <summary>Whether the player has unlocked something.</summary>
public sealed class UnlockableUnlocked : BoolCSO
{
    [Needed] public AssetUnlockable unlockable = null!;

    public override bool Value => unlockable.IsUnlocked.Value;

    protected override IEnumerable<IReactive?> LiveSources => [unlockable.IsUnlocked];
}
