namespace Varrow;

public enum SubscriptionTag
{
    Vip = 0,
    Ticket = 1,
}
