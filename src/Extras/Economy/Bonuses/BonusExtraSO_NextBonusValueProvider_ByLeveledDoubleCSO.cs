using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace DynamicBonuses;

public sealed class BonusExtraSO_NextBonusValueProvider_ByLeveledDoubleCSO : BonusExtraSO, IBonusExtra_NextBonusValueProvider
{
    [Needed] public LeveledDoubleCSO leveledDoubleCSO = null!;

    private readonly BasicNumber _nextLevelValue = new();
    private readonly BasicBool _hasNextLevel = new(true);

    public INumber NextBonusValue => _nextLevelValue;

    public IBool HasNextBonusValue => _hasNextLevel;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(leveledDoubleCSO.Level, Refresh);
        Refresh();
    }

    private void Refresh()
    {
        _hasNextLevel.SetValue(!leveledDoubleCSO.GetIsMaxedLevel());
        _nextLevelValue.SetValue(leveledDoubleCSO.GetOffsetLevelValue(_hasNextLevel.Value ? 1 : 0));
    }
}
