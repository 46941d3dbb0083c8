using GameFrameworkV1;

namespace Brackwen;

/// <summary>
/// Like <see cref="AssetUnlockable"/>, for what a feature makes while the game runs. It is seen only when its condition says so.
/// </summary>
public sealed class RuntimeUnlockable(IContentFunctioningContext context, ICondition visibleCondition, ICondition availableCondition)
    : RuntimeContent(context), IUnlockable
{
    private readonly BasicBool _isVisible = new(), _isAvailable = new(), _isUnlocked = new();

    public IBool IsVisible => _isVisible;

    public IBool IsAvailable => _isAvailable;

    public IBool IsUnlocked => _isUnlocked;

    public ICondition AvailableCondition => availableCondition;

    public void SetUnlocked(bool value) => _isUnlocked.SetValue(value);

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(visibleCondition.IsMet, Refresh);
        Listen(availableCondition.IsMet, Refresh);
        Listen(_isUnlocked, Refresh);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Refresh();
    }

    private void Refresh()
    {
        _isVisible.SetValue(_isUnlocked.Value || visibleCondition.IsMet.Value);
        _isAvailable.SetValue(_isUnlocked.Value || availableCondition.IsMet.Value);
    }
}
