using Engine;
using KZRA.Core.MVC;

namespace Varrow;

/// <summary>
/// Writes what a data provider holds into other components: when it is enabled, and whenever the provider announces a change
/// that concerns it. Content files write it as a binding in braces.
/// </summary>
public sealed partial class DataBinder : SceneComponent
{
    public const int FlagAll = 65535, FlagNone = 0;

    public bool bindOnEnable = true;

    /// <summary>The provider's filters that concern this binder, a bit each.</summary>
    public int flag = 1;

    public IDataProvider? provider;
    public BindingTarget[] targets = [];

    [RunState] private static readonly HashSet<DataBinder> Shown = [];

    private IDataProvider? _followed;

    public void Bind()
    {
        if (_followed.Exists()) Bind(flag, _followed.GetData());
    }

    /// <summary>Binds on events that hand something over.</summary>
    public void TriggerBindManually(object? ignored) => Bind();

    public void Bind(object? data) => Bind(flag, data);

    public void Bind(int flags, object? data)
    {
        if ((flags & flag) == 0) return;
        foreach (BindingTarget target in targets)
        {
            try
            {
                target.Write(data);
            }
            catch (Exception exception)
            {
                // A view without data can have nothing to read yet. Whatever it is, the rest of the screen shows all the same.
                if (_followed is not (IView { HasBeenSetup: false } or ILifeCycleView { HasData: false }))
                    Log.Error($"DataBinder bind exception @{this}: {exception}", this);
            }
        }
    }

    /// <summary>For a new language: a provider doesn't know which of its members are texts.</summary>
    internal static void BindShown()
    {
        foreach (DataBinder binder in Shown.ToArray())
            if (binder.bindOnEnable && Shown.Contains(binder)) binder.Bind();
    }

    protected override void OnEnabled()
    {
        Shown.Add(this);
        Follow(provider.OrNull());
        if (bindOnEnable) Bind();
    }

    protected override void OnDisabled()
    {
        Shown.Remove(this);
        Follow(null);
    }

    private void Follow(IDataProvider? next)
    {
        _followed?.DataChanged -= DataChanged;
        _followed = next;
        if (next == null) return;
        foreach (BindingTarget target in targets) target.Resolve(next.GetDataType(), this);
        next.DataChanged += DataChanged;
    }

    private void DataChanged(IDataProvider provider, int flags, object? data) => Bind(flags, provider.GetData());
}
