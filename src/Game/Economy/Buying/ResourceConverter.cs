using Engine;
using GameFrameworkV1;

namespace Brackwen.ResourceConvertFeature;

/// <summary>What one resource is worth in another.</summary>
public interface IResourceConversionPair
{
    IResource FromResource { get; }
    IResource ToResource { get; }

    /// <summary>The price of one, when a given number is converted.</summary>
    double GetConvertRate(double inputAmount);
}

/// <summary>What resources are worth in others.</summary>
public interface IResourceConverter
{
    bool CanConvert(IResource resource);

    /// <param name="resourceAmounts">With backward rounding, they are raised until the result is a whole number.</param>
    /// <returns>One amount for each resource that comes out.</returns>
    List<IResourceAmount> Convert(List<IResourceAmount> resourceAmounts);
}

public sealed class ResourceConverterConfigSO : AuthoredAsset
{
    public List<ResourceConversionPairEntry> conversionPairs = [];
    public List<ResourceConversionPairSO_Range> conversionPairSOs = [];
    public RoundingMode roundingMode = RoundingMode.BACKWARD;

    public enum RoundingMode
    {
        NONE = 0,

        /// <summary>Rounds up what comes out.</summary>
        FORWARD = 10,

        /// <summary>Raises what goes in, until a whole number comes out.</summary>
        BACKWARD = 20,
    }

    public IResourceConverter CreateConverter() => new ResourceConverter(
        [.. conversionPairs.SelectMany(static entry => entry.froms.Select(from => new ResourceConversionPair(from, entry.to, entry.convertRate))),
            .. conversionPairSOs],
        roundingMode);
}

public sealed class ResourceConversionPairEntry
{
    public List<AssetResource_Abstract> froms = [];
    [Needed] public AssetResource_Abstract to = null!;

    /// <summary>How much of <see cref="to"/> comes out for one of <see cref="froms"/>.</summary>
    public double convertRate = 1;
}

public sealed record ResourceConversionPair(IResource FromResource, IResource ToResource, double ConvertRate) : IResourceConversionPair
{
    public double GetConvertRate(double inputAmount) => ConvertRate;
}

/// <summary>The rate depends on how many are converted.</summary>
public sealed class ResourceConversionPairSO_Range : AuthoredAsset, IResourceConversionPair
{
    public List<InputRange> inputRanges = [];
    [Needed] public AssetResource_Abstract fromResource = null!;
    [Needed] public AssetResource_Abstract toResource = null!;

    public IResource FromResource => fromResource;

    public IResource ToResource => toResource;

    public double GetConvertRate(double inputAmount)
    {
        if (inputRanges.Find(range => range.Contains(inputAmount)) is { } found) return found.convertRate;
        Log.Error($"Failed to GetConvertRate. InputAmount {inputAmount} is not in any ranges.", this);
        return 1;
    }

    public sealed class InputRange
    {
        public int from;

        /// <summary>Below this; endless if negative.</summary>
        public int to = -1;

        public double convertRate = 1;

        public bool Contains(double amount) => amount >= from && (to < 0 || amount < to);
    }
}

internal sealed class ResourceConverter(IReadOnlyList<IResourceConversionPair> pairs, ResourceConverterConfigSO.RoundingMode roundingMode) : IResourceConverter
{
    private const int MaximumSteps = 101;

    /// <summary>Products of rates are not exact.</summary>
    private const double Noise = 1e-9;

    /// <summary>Rounds up to a whole number, but not because of the noise of a product.</summary>
    public static double RoundUp(double amount) => Math.Ceiling(amount - Noise);

    public bool CanConvert(IResource resource) => pairs.Any(pair => pair.FromResource == resource);

    public List<IResourceAmount> Convert(List<IResourceAmount> resourceAmounts)
    {
        if (roundingMode == ResourceConverterConfigSO.RoundingMode.BACKWARD)
        {
            IEnumerable<IResourceAmount> raised = resourceAmounts.Where(input => CanConvert(input.Resource))
                .Select(input => Amount(input.Resource, Raise(input.Resource, input.Amount.Value)));
            raised = GroupByResource(raised);
            resourceAmounts.Clear();
            resourceAmounts.AddRange(raised);
        }
        return GroupByResource(resourceAmounts.SelectMany(ConvertSingle));
    }

    private static List<IResourceAmount> GroupByResource(IEnumerable<IResourceAmount> amounts) =>
        [.. amounts.GroupBy(static amount => amount.Resource).Select(static group => Amount(group.Key, group.Sum(static amount => amount.Amount.Value)))];

    private static BasicResourceAmount Amount(IResource resource, double amount) => new(resource, new BasicNumber(amount));

    private IEnumerable<IResourceAmount> ConvertSingle(IResourceAmount input)
    {
        double amount = input.Amount.Value;
        foreach (IResourceConversionPair pair in pairs)
        {
            if (pair.FromResource != input.Resource) continue;
            double output = pair.GetConvertRate(amount) * amount;
            yield return Amount(pair.ToResource, roundingMode == ResourceConverterConfigSO.RoundingMode.FORWARD ? RoundUp(output) : output);
        }
    }

    /// <summary>Raises an amount to the next one that is worth a whole number, as near as whole amounts come; never below what was asked for.</summary>
    private double Raise(IResource resource, double asked)
    {
        IResourceConversionPair pair = pairs.First(pair => pair.FromResource == resource);
        double amount = asked;
        for (int step = 0; step < MaximumSteps; step++)
        {
            double rate = pair.GetConvertRate(amount), raised = Math.Max(amount, RoundUp(rate * amount) / rate);
            if (raised - amount < Noise) break;
            amount = raised;
        }
        return Math.Max(asked, Math.Floor(amount + Noise));
    }
}
