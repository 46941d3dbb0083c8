using KZRA.Core;

namespace OstrelExtra;

public static partial class BasicGenerator
{
    /// <summary>
    /// Splits a sum into some of the possible numbers at random, such as cards into piles. If no try meets the sum with as many
    /// numbers as there may be, the one that comes nearest counts. Null if there are no numbers at all.
    /// </summary>
    public static List<int>? GenerateNumbersWithSum(int sum, IReadOnlyList<int> possibleNumbers, int maxElementCount, int maxTries)
    {
        if (maxElementCount < 1 || possibleNumbers.Count == 0) return null;
        List<int> best = [], numbers = [];
        int leastRest = sum;
        for (int tries = Math.Max(maxTries, 1); tries > 0; tries--)
        {
            int rest = Split(sum, possibleNumbers, maxElementCount, numbers);
            if (rest > leastRest || numbers.Count < best.Count) continue;
            (best, numbers, leastRest) = (numbers, best, rest);
            if (rest < 1 && best.Count == maxElementCount) break;
        }
        return best;
    }

    /// <returns>What remains of the sum.</returns>
    private static int Split(int sum, IReadOnlyList<int> possibleNumbers, int maxElementCount, List<int> numbers)
    {
        numbers.Clear();
        while (numbers.Count < maxElementCount)
        {
            int[] fitting = [.. possibleNumbers.Where(number => number <= sum)];
            if (fitting.Length == 0) break;
            int picked = fitting.GetRandom();
            numbers.Add(picked);
            sum -= picked;
        }
        return sum;
    }
}
