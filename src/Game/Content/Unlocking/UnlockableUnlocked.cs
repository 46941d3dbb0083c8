using Brackwen;
using Engine;
using OstrelExtra.Composition;

namespace GameFrameworkV1.Compositions.Values;

/// <summary>Whether the player has unlocked something.</summary>
public sealed class UnlockableUnlocked : BoolCSO
{
    [Needed] public AssetUnlockable unlockable = null!;

    [Reset] private bool _currentValue;

    public override bool Value => _currentValue;

    protected override bool DoHasPersistentData => false;

    protected override void DoReset()
    {
        base.DoReset();
        Refresh();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(unlockable.IsUnlocked, Refresh);
    }

    private void Refresh()
    {
        if (unlockable.IsUnlocked.Value == _currentValue) return;
        _currentValue = !_currentValue;
        InvokeValueChanged();
    }
}
