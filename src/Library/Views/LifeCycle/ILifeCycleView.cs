namespace Varrow;

/// <summary>A <see cref="LifeCycleView{TData}"/> of any data.</summary>
public interface ILifeCycleView
{
    Type DataType { get; }
    bool HasData { get; }
    void SetupGeneric(object? data);
    void TearDown();
}

public interface ILifeCycleUI<TData>
{
    TData? Data { get; set; }
    void Setup(TData data);
    void TearDown();
}

/// <summary>Takes part when the data of another account replaces the player's. Called in this order.</summary>
public interface IRedata
{
    void BeforeRedata();

    /// <summary>Back to the state before anything was loaded.</summary>
    void RedataReset();

    /// <summary>Called when the new data is there.</summary>
    void AfterRedata();
}

/// <summary>A part of a feature that its owner makes, runs and ends.</summary>
public interface IDynamicModuleLifecycle
{
    void Initialize();
    void Start();
    void Reset();
    void Stop();
    void Terminate();

    /// <summary>Whether it has something to save.</summary>
    bool NeedSave { get; }
}
