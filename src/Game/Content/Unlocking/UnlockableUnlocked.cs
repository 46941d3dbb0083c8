using Brackwen;
using Engine;
using OstrelExtra.Composition;

namespace GameFrameworkV1.Compositions.Values;

/// <summary>Whether the player has unlocked something.</summary>
public sealed class UnlockableUnlocked : BoolCSO
{
    [Needed] public AssetUnlockable unlockable = null!;

    private bool _currentValue;

    public override bool Value => _currentValue;

    protected override bool DoHasPersistentData => false;

    protected override void DoReset()
    {
        base.DoReset();
        _currentValue = false;
        Refresh();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        unlockable.IsUnlocked.OnValueChanged += Refresh;
    }

    protected override void DoStop()
    {
        base.DoStop();
        unlockable.IsUnlocked.OnValueChanged -= Refresh;
    }

    private void Refresh()
    {
        if (unlockable.IsUnlocked.Value == _currentValue) return;
        _currentValue = !_currentValue;
        InvokeValueChanged();
    }
}
