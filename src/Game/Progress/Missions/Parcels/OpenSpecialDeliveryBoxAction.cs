using Varrow.Idle;

public sealed class OpenSpecialDeliveryBoxAction : AmountAction
{
    public static OpenSpecialDeliveryBoxAction GetReusable(World world, double amount) => Get<OpenSpecialDeliveryBoxAction>(world, amount);
}
