using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

namespace KZRA.Core.MVC;

/// <summary>
/// Shows one piece of data, from set-up to tear-down. Setting it up again tears it down first, so that is also how it gets
/// new data. Bindings read its properties and follow its changes.
/// </summary>
/// <remarks>Derive from <see cref="View{T}"/>.</remarks>
public abstract partial class View : ListeningProvider, IView, IViewWithSetupCallbacks, IComposableView
{
    public ViewChains? chains;
    public List<ComposableViewChilding>? children;

    private bool _isSettingUp, _isTearingDown;
    private CallbackList<IViewWithSetupCallbacks>? _onViewSetup, _onViewTeardown;

    public event Action<IViewWithSetupCallbacks>? OnViewSetup
    {
        add => _onViewSetup += value;
        remove => _onViewSetup -= value;
    }

    public event Action<IViewWithSetupCallbacks>? OnViewTeardown
    {
        add => _onViewTeardown += value;
        remove => _onViewTeardown -= value;
    }

    public bool HasBeenSetup { get; private set; }

    /// <summary>What the view was given, whatever its type.</summary>
    public object? GenericData { get; private set; }

    /// <summary>Set up with data of the right type, or with none.</summary>
    public abstract bool HasValidData { get; }

    public void SetupGeneric(object? data)
    {
        if (IsBusy("{0} is setting up. Possible loop detected.", "{0} is tearing down. Can not setup at this time.")) return;
        TearDown();
        _isSettingUp = true;
        try
        {
            _BindData(data);
            OnSetup();
            HasBeenSetup = true;
            chains?.ChainsSetup(this);
            for (int i = 0; i < children?.Count; i++) children[i].PassSetup(this, (IComposable?)GenericData);
            _onViewSetup?.Invoke(this);
            TriggerChangedAll();
        }
        catch
        {
            EndListening();
            Complain("Setup exception {0}");
            throw;
        }
        finally
        {
            _isSettingUp = false;
        }
    }

    /// <summary>Does nothing unless the view is set up.</summary>
    public void TearDown()
    {
        if (!HasBeenSetup) return;
        if (IsBusy("{0} is setting up. Can not tear down at this time.", "{0} is tearing down. Possible loop detected.")) return;
        _isTearingDown = true;
        try
        {
            EndListening();
            _onViewTeardown?.Invoke(this);
            for (int i = 0; i < children?.Count; i++) children[i].PassTearDown();
            chains?.ChainsTearDown(this);
            OnTeardown();
            _UnbindData();
        }
        catch
        {
            Complain("TearDown {0} exception:\n");
            throw;
        }
        finally
        {
            // This is done after a failure, too, or the next set-up would fail on the same thing.
            HasBeenSetup = _isTearingDown = false;
        }
    }

    /// <summary>Goes on showing what it shows now, until it is set up again.</summary>
    public void Freeze() => EndListening();

    protected virtual void _BindData(object? data) => GenericData = data;

    protected virtual void _UnbindData() => GenericData = null;

    /// <summary>The data is there; chained views and listeners come after this.</summary>
    protected virtual void OnSetup() { }

    /// <summary>Called while the data is still there.</summary>
    protected virtual void OnTeardown() { }

    /// <summary>What it shows would call it for ever.</summary>
    protected override void OnDestroyed() => TearDown();

    void IComposableView.SetupComposable(IComposable? c) => SetupGeneric(c);

    void IComposableView.TearDownComposable() => TearDown();

    Type? IComposableReceiver.GetComposableDataType() => GetPossibleComposableDataType();

    /// <summary>The type of the data, if it can stand in a tree of contents.</summary>
    protected abstract Type? GetPossibleComposableDataType();

    private bool IsBusy(string whileSettingUp, string whileTearingDown)
    {
        if (_isSettingUp) Complain(whileSettingUp);
        else if (_isTearingDown) Complain(whileTearingDown);
        return _isSettingUp || _isTearingDown;
    }

    private void Complain(string format) => Logging.LogError(string.Format(format, this), this, Logging.DefaultMVCPrefix);
}
