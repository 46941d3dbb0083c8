using KZRA.Core;
using Upgradable_v2;

namespace Brackwen.MachineFeatureV2.Upgradable.CashIncome;

public sealed class MachineUpgradableLevel_CashIncome_View : CommonUpgradableLevelView<MachineUpgradableLevel_CashIncome>
{
    public bool HasNextBonus => Data?.HasNextRangeBonus ?? false;
    public double NextBonus => Data?.NextRangeBonus ?? 0;
    public (int Start, int End) NextRange => Data?.NextRange ?? default;
    public string NextBonusLevelIndex => Data == null ? "0" : $"{Data.NextRange.Start + 1}";
    public double LevelRangeBonus => Data?.LevelRangeBonus ?? 0;

    public float ToNextBonusProgress => Data is { CurrentRange: var (start, end) } level ? MathUtils.Progress(start, end, level.LevelIndex) : 0;
}

public sealed class MachineUpgradableView_CashIncome : IUpgradableView<MachineUpgradableLevel_CashIncome>;
