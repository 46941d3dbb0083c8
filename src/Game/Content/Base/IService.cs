namespace GameFrameworkV1;

public interface IService
{
    Task InitializeAsync();
    void Terminate();
}
