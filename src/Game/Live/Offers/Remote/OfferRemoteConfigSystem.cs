using System.Text.Json;
using GameFrameworkV1;
using RemoteConfig;
using Varrow;

/// <summary>Hears what the makers say about offers. By then the game hasn't begun, so each start has their latest word.</summary>
[BeginsAfter(typeof(RewardRemoteConfig))]
public abstract class OfferRemoteConfigSystem : AssetContentSaveless
{
    private readonly List<(Inventory.Product Product, SimpleAnalyticalPurchaseTarget Target)> _targets = [];

    protected abstract void Apply(MeridelSDKRemoteConfig config);

    /// <summary>All that they say under a key, whatever block it stands in. What can't be read is left out.</summary>
    protected static List<T> ReadEntries<T>(MeridelSDKRemoteConfig config, string key, Func<MeridelSDKRemoteConfigReader, string, T?> read) where T : class
    {
        List<T> entries = [];
        foreach (object? value in config.GetAllValues(key))
        {
            Attempt(key, () =>
            {
                MeridelSDKRemoteConfigReader reader = new(value);
                foreach (string name in reader.GetKeys(""))
                {
                    Attempt(key, () =>
                    {
                        if (read(reader, name) is { } entry) entries.Add(entry);
                    });
                }
            });
        }
        return entries;
    }

    /// <summary>A value that can't be read is no reason for the game not to begin.</summary>
    protected static void Attempt(string key, Action read)
    {
        try
        {
            read();
        }
        catch (Exception exception) when (exception is JsonException or FormatException)
        {
            Logger.Error<OfferRemoteConfigSystem>("Invalid JSON: {0}: {1}", key, exception.Message);
        }
    }

    /// <param name="allowed">The products that a configuration may choose.</param>
    protected static bool IsProductValid(string productId, List<string> allowed)
    {
        bool isValid = allowed.Contains(productId) && Inventory.Instance.Find(productId) != null;
        if (!isValid) Logger.Error<OfferRemoteConfigSystem>("Config have invalid productId ({0})", productId);
        return isValid;
    }

    /// <summary>Reports say by this name what the product was bought for.</summary>
    protected void NameTarget(string productId, string name)
    {
        if (Inventory.Instance.Find(productId) is { } product && !_targets.Exists(known => known.Product == product)) _targets.Add((product, new(name)));
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        _targets.Clear();
        Apply(MeridelSDKRootObject.Instance?.RemoteConfig ?? new(MeridelSDKRootObject.DefaultConfig, loadSuccess: false));
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach ((Inventory.Product product, SimpleAnalyticalPurchaseTarget target) in _targets)
        {
            AnalyticalPurchaseTargetProvider.Register(product, target);
            EndWith(() => AnalyticalPurchaseTargetProvider.Unregister(product, target));
        }
    }
}
