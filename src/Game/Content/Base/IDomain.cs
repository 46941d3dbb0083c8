namespace GameFrameworkV1;

public interface IDomain
{
    /// <summary>Everything computed from others is computed anew.</summary>
    event Action OnDomainRefresh;
}
