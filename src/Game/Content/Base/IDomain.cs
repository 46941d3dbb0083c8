namespace GameFrameworkV1;

public interface IDomain : IReactive
{
    /// <summary>Everything computed from others is computed anew.</summary>
    event Action OnDomainRefresh;

    event Action IReactive.OnValueChanged
    {
        add => OnDomainRefresh += value;
        remove => OnDomainRefresh -= value;
    }
}

public interface IServices;

public interface IService
{
    Task InitializeAsync();
    void Terminate();
}
