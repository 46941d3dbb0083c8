/*
 * Leaves set-up, tear-down and change notices empty, so a derived view gets only what it
 * overrides. Setup neither fills Data nor calls the Do hooks.
 */
using Engine;

namespace Varrow;

/// <summary>Shows one piece of data from set-up to tear-down.</summary>
[DeclaredOnly]
public abstract class LifeCycleView<TData> : SceneComponent, ILifeCycleUI<TData>, IDataProvider
{
    /// <summary>
    /// Single bits that combine with |, such as 2 | 4 = 6; -1 has every bit set.
    /// </summary>
    public const int FlagAll = -1, FlagStatic = 1, FlagUpgrade = 2, FlagMoney = 4, FlagProgress = 8;

    public event Action<IDataProvider, int, object?>? DataChanged { add { } remove { } }

    public TData? Data { get; set; }

    public virtual IReadOnlyList<string> BindingFilters => [];

    public virtual void Setup(TData data) { }

    public virtual void TearDown() { }

    /// <summary>
    /// Answers with the view's own runtime type, not TData, to match GetData.
    /// </summary>
    public Type GetDataType() => GetType();

    public object GetData() => this;

    public void TriggerChanged(int mask) { }

    public void TriggerChangedAll() { }

    protected virtual void DoPreSetup() { }
    protected virtual void DoOnSetup() { }
    protected virtual void DoPreTearDown() { }
    protected virtual void DoOnTearDown() { }
}
