namespace Varrow.Idle;

/// <summary>
/// What many levels cost together, and how many a budget pays for. The price of level i is a + b · i for the linear
/// operations and a · b^i for the others; the discount multiplies it.
/// </summary>
public static class UpgradeUtils
{
    public static double GetBulkCost_Linear(double a, double b, int currentLevel, int levelCount, double discount) =>
        LinearCost(a, b, currentLevel, levelCount) * discount;

    public static long GetMaxUpgrades_Linear(double a, double b, int currentLevel, double money, double discount)
    {
        double budget = money / discount, first = a + b * (currentLevel - 0.5);
        return Affordable(2 * budget / (first + Math.Sqrt(first * first + 2 * b * budget)), budget, n => LinearCost(a, b, currentLevel, n));
    }

    /// <summary>How many of the wanted levels the money pays for, and their cost. If it pays for none, the cost is that of all wanted levels.</summary>
    public static (long Count, double Cost) GetUpgrades_Linear(
        double a, double b, int currentLevel, double money, int maxLvls, double discount)
    {
        double cost = GetBulkCost_Linear(a, b, currentLevel, maxLvls, discount);
        if (cost <= money) return (maxLvls, cost);
        long count = GetMaxUpgrades_Linear(a, b, currentLevel, money, discount);
        return (count, count == 0 ? cost : GetBulkCost_Linear(a, b, currentLevel, (int)count, discount));
    }

    public static double GetBulkCost(double a, double b, int currentLevel, int levelCount, double discount) =>
        GeometricCost(a, b, currentLevel, levelCount) * discount;

    public static long GetMaxUpgrades(double a, double b, int currentLevel, double money, double discount)
    {
        double budget = money / discount, first = a * Math.Pow(b, currentLevel);
        double estimate = b == 1 ? budget / first : Math.Log(budget * (b - 1) / first + 1, b);
        return Affordable(estimate, budget, n => GeometricCost(a, b, currentLevel, n));
    }

    /// <inheritdoc cref="GetUpgrades_Linear"/>
    public static (long Count, double Cost) GetUpgrades(double a, double b, int currentLevel, double money, int maxLvls, double discount)
    {
        double cost = GetBulkCost(a, b, currentLevel, maxLvls, discount);
        if (cost <= money) return (maxLvls, cost);
        long count = GetMaxUpgrades(a, b, currentLevel, money, discount);
        return (count, count == 0 ? cost : GetBulkCost(a, b, currentLevel, (int)count, discount));
    }

    private static double LinearCost(double a, double b, int level, double count) => a * count + b * (count + 2d * level - 1) * count / 2;

    private static double GeometricCost(double a, double b, int level, double count) =>
        a * Math.Pow(b, level) * (b == 1 ? count : (Math.Pow(b, count) - 1) / (b - 1));

    /// <summary>The formulas are exact, but their rounding can lose or invent a level.</summary>
    private static long Affordable(double estimate, double budget, Func<double, double> cost)
    {
        double count = Math.Max(Math.Floor(estimate), 0);
        if (cost(count + 1) <= budget) count++;
        else if (count > 0 && cost(count) > budget) count--;
        return (long)count;
    }
}
