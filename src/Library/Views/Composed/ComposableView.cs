using Engine;

namespace OstrelExtra.Composition;

/// <summary>Shows a node of a tree of contents, and hands parts of it to views inside it. Tear it down before it gets another.</summary>
public abstract class ComposableView<T> : AComposableView<T>, IComposableView where T : class, IComposable
{
    public List<ComposableViewChilding> children = [];

    private bool _dataInjected;

    /// <summary>Stays after the tear-down.</summary>
    public T? Composable => Data;

    /// <summary>Set up and not torn down again.</summary>
    public bool HasComposableData => _dataInjected && Data.Exists();

    public Type GetComposableDataType() => DoGetComposableDataType();

    public void SetupComposable(IComposable? c)
    {
        Setup((c as T)!);
        if (c is not (null or T)) Log.Error($"Setup {this}. Mismatch type {c}. Should be {typeof(T)}", this);
    }

    public void TearDownComposable() => TearDown();

    protected virtual Type DoGetComposableDataType() => typeof(T);

    protected override void DoPreSetup()
    {
        base.DoPreSetup();
        _dataInjected = true;
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        foreach (ComposableViewChilding child in children) child.PassSetup(this, Data);
    }

    protected override void DoPreTearDown()
    {
        base.DoPreTearDown();
        _dataInjected = false;
        foreach (ComposableViewChilding child in children) child.PassTearDown();
    }
}
