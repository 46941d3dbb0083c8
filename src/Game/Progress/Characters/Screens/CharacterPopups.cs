using Varrow;

namespace CharacterXItem;

/// <summary>A plan on the workbench.</summary>
public sealed class CraftItemPopup : MVCViewPopup<CraftItemAttempt>
{
    protected override bool ShouldDisposeDataOnDismissed() => true;
}

/// <summary>A thing grows by what is fed to it.</summary>
public sealed class UpgradeItemPopup : MVCViewPopup<UpgradeItemAttempt>
{
    protected override bool ShouldDisposeDataOnDismissed() => true;
}
