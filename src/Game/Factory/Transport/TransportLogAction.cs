using Varrow.Idle;

/// <summary>Logs have come into a storage.</summary>
public sealed class TransportLogAction : AmountAction
{
    public static TransportLogAction GetReusable(World world, double amount) => Get<TransportLogAction>(world, amount);
}
