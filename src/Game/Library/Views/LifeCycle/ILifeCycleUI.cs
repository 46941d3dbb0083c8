namespace Varrow;

public interface ILifeCycleUI<TData>
{
    TData? Data { get; set; }
    void Setup(TData data);
    void TearDown();
}
