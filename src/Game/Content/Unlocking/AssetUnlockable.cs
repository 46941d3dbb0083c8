using GameFrameworkV1;
using OstrelExtra.Composition;
using ICondition = GameFrameworkV1.ICondition;

namespace Brackwen;

/// <summary>Something that the player first sees, then may unlock, then has for good.</summary>
public sealed class AssetUnlockable : AssetContent, IUnlockable
{
    /// <summary>When the player sees it; always, if left out. What can be unlocked is seen, too.</summary>
    public AConditionCSO? visibleCondition;

    /// <summary>When it can be unlocked; always, if left out.</summary>
    public AConditionCSO? availableCondition;

    [Saved("viz")] private readonly BasicBool _isVisible = new();
    [Saved("ava")] private readonly BasicBool _isAvailable = new();
    [Saved("unl")] private readonly BasicBool _isUnlocked = new();
    private ICondition _visibleCondition = ConstantCondition.True, _availableCondition = ConstantCondition.True;

    public IBool IsVisible => _isVisible;

    public IBool IsAvailable => _isAvailable;

    public IBool IsUnlocked => _isUnlocked;

    public ICondition AvailableCondition => _availableCondition;

    public void SetUnlocked(bool value) => _isUnlocked.SetValue(value);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _visibleCondition = Adapt(visibleCondition);
        _availableCondition = Adapt(availableCondition);
        Listen(_visibleCondition.IsMet, Refresh);
        Listen(_availableCondition.IsMet, Refresh);
        Listen(_isUnlocked, Refresh);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Refresh();
    }

    private static ICondition Adapt(AConditionCSO? condition) =>
        condition != null ? new BasicCondition(condition, new ConditionStringByConditionCSO(condition)) : ConstantCondition.True;

    private void Refresh()
    {
        bool isUnlocked = _isUnlocked.Value;
        _isVisible.SetValue(isUnlocked || _isAvailable.Value || _visibleCondition.IsMet.Value);
        _isAvailable.SetValue(isUnlocked || _availableCondition.IsMet.Value);
    }
}
