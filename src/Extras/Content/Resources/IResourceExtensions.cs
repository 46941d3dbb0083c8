namespace GameFrameworkV1;

public static class IResourceExtensions
{
    /// <summary>Adds or takes away what makes the difference.</summary>
    public static void SetAmount(this IResource resource, double d)
    {
        double amount = resource.Amount.Value;
        if (d < amount) resource.RemoveAmount(amount - d);
        else if (d > amount) resource.AddAmount(d - amount);
    }
}
