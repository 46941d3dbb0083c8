/*
 * Reports to analytics when a pig gets its first diamonds and when it is full;
 * PiggyBankV3Manager.Add raises both, and they share one private method, so their fields are
 * alike.
 */
using PiggyBank_v3;
using static Varrow.Analytics;

namespace Varrow;

public static class PiggyBankReports
{
    extension(Analytics)
    {
        /// <summary>The first diamonds are in the pig.</summary>
        public static void OnPiggyBankV3SaveStart(PiggyBankV3Manager piggyBank) => TellPiggyBank("piggy_bank_start", piggyBank);

        /// <summary>The pig is full.</summary>
        public static void OnPiggyBankV3SaveFinish(PiggyBankV3Manager piggyBank) => TellPiggyBank("piggy_bank_finish", piggyBank);
    }

    /// <summary>
    /// Counts the pigs broken before this one: 0 for the first.
    /// </summary>
    private static void TellPiggyBank(string name, PiggyBankV3Manager piggyBank) => Tell(
        ClientFlags.AllButCorvannisMeridel, name, ("piggy_size", piggyBank.CurrentPig?.nameTag ?? ""), ("count", Write(piggyBank.TotalBreakCount)),
        ("max_value", Write(piggyBank.Capacity)));
}
