/// <summary>Shows the later levels one by one, as they are reached.</summary>
public sealed class NewpassLevelsDisplayRestrict : NewpassLevelsToDisplayHandler
{
    /// <summary>These are there from the beginning.</summary>
    public int lastRestrictedLevelIndex = 15;

    private NewpassLevels _newpassLevels = null!;

    public override int GetNumLevelsToDisplay() => Math.Min(
        _newpassLevels.FixedLevelCount, _newpassLevels.LevelIndex < lastRestrictedLevelIndex ? lastRestrictedLevelIndex : _newpassLevels.LevelIndex + 1);

    protected override void OnParentSet() => _newpassLevels = RequireNearestParent<NewpassLevels>();
}
