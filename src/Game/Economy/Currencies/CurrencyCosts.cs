namespace Varrow.Idle;

public static class CurrencyCosts
{
    /// <summary>Whether there is enough for all together: several can be in one currency.</summary>
    public static bool CanPay(this IReadOnlyList<CurrencyCost> costs)
    {
        foreach (CurrencyCost cost in costs)
        {
            double sum = 0;
            foreach (CurrencyCost other in costs)
                if (other.Currency == cost.Currency && other.World == cost.World) sum += other.Cost;
            if (cost.GetHas() < sum) return false;
        }
        return true;
    }
}
