using Varrow.Idle;

/// <summary>Something in a world that counts for as much as its amount.</summary>
public abstract class AmountAction : WorldAction, IValueAction
{
    public double Amount { get; private set; }

    double IValueAction.ActionValue => Amount;

    protected static T Get<T>(World world, double amount) where T : AmountAction, new()
    {
        T action = Get<T>(world);
        action.Amount = amount;
        return action;
    }
}
