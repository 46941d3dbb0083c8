namespace Varrow;

/// <summary>
/// Shows one piece of data from set-up to tear-down, and hands parts of it to views inside it. Bindings read its properties.
/// Tear it down before it gets other data.
/// </summary>
public abstract class LifeCycleView<TData> : ListeningProvider, ILifeCycleUI<TData>, ILifeCycleView
{
    public const int FlagAll = -1, FlagStatic = 1, FlagUpgrade = 2, FlagMoney = 4, FlagProgress = 8;

    public List<SubviewHolder> subviews = [];

    private static readonly string[] Filters = ["static", "upgrade", "money", "progress"];

    /// <summary>Stays after the tear-down.</summary>
    public TData? Data { get; set; }

    Type ILifeCycleView.DataType => typeof(TData);

    bool ILifeCycleView.HasData => Data != null;

    public override IReadOnlyList<string> BindingFilters => Filters;

    public virtual void Setup(TData data)
    {
        EndListening();
        foreach (SubviewHolder holder in subviews) holder.Construct(Object, typeof(TData));
        Data = data;
        DoPreSetup();
        foreach (SubviewHolder holder in subviews) holder.Setup(data);
        DoOnSetup();
        TriggerChangedAll();
    }

    public virtual void TearDown()
    {
        EndListening();
        DoPreTearDown();
        foreach (SubviewHolder holder in subviews) holder.TearDown();
        DoOnTearDown();
    }

    void ILifeCycleView.SetupGeneric(object? data) => Setup((TData)data!);

    protected virtual void DoPreSetup() { }
    protected virtual void DoOnSetup() { }
    protected virtual void DoPreTearDown() { }
    protected virtual void DoOnTearDown() { }
}
