using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;
using ICondition = GameFrameworkV1.ICondition;

namespace Brackwen;

/// <summary>Something that the player first sees, then may unlock, then has for good.</summary>
public sealed class AssetUnlockable : AssetContent, IUnlockable
{
    /// <summary>When the player sees it; always, if left out. What can be unlocked is seen, too.</summary>
    public AConditionCSO? visibleCondition;

    /// <summary>When it can be unlocked; always, if left out.</summary>
    public AConditionCSO? availableCondition;

    private readonly BasicBool _isVisible = new(), _isAvailable = new(), _isUnlocked = new();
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
        _visibleCondition.IsMet.OnValueChanged += Refresh;
        _availableCondition.IsMet.OnValueChanged += Refresh;
        _isUnlocked.OnValueChanged += Refresh;
    }

    protected override void DoResume()
    {
        base.DoResume();
        Refresh();
    }

    protected override void DoReset()
    {
        base.DoReset();
        Set(isVisible: false, isAvailable: false, isUnlocked: false);
    }

    protected override void DoStop()
    {
        base.DoStop();
        _visibleCondition.IsMet.OnValueChanged -= Refresh;
        _availableCondition.IsMet.OnValueChanged -= Refresh;
        _isUnlocked.OnValueChanged -= Refresh;
    }

    protected override void DoSave(PersistentData data)
    {
        data.SetOrOmit("viz", _isVisible.Value, false);
        data.SetOrOmit("ava", _isAvailable.Value, false);
        data.SetOrOmit("unl", _isUnlocked.Value, false);
    }

    protected override void DoLoad(PersistentData data) => Set(data.Get<bool>("viz"), data.Get<bool>("ava"), data.Get<bool>("unl"));

    private static ICondition Adapt(AConditionCSO? condition) =>
        condition.Exists() ? new BasicCondition(condition, new ConditionStringByConditionCSO(condition)) : ConstantCondition.True;

    private void Set(bool isVisible, bool isAvailable, bool isUnlocked)
    {
        _isVisible.SetValue(isVisible);
        _isAvailable.SetValue(isAvailable);
        _isUnlocked.SetValue(isUnlocked);
    }

    private void Refresh()
    {
        bool isUnlocked = _isUnlocked.Value;
        _isVisible.SetValue(isUnlocked || _isAvailable.Value || _visibleCondition.IsMet.Value);
        _isAvailable.SetValue(isUnlocked || _availableCondition.IsMet.Value);
    }
}
