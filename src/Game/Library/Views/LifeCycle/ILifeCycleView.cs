namespace Varrow;

/// <summary>A <see cref="LifeCycleView{TData}"/> of any data.</summary>
public interface ILifeCycleView
{
    Type DataType { get; }
    bool HasData { get; }
    void SetupGeneric(object? data);
    void TearDown();
}
