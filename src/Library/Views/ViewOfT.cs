using OstrelExtra.Composition;

namespace KZRA.Core.MVC;

/// <summary>A view of one type of data. Given anything else, it complains and goes on with none.</summary>
public abstract class View<T> : View, IView<T>
{
    private T? _data;
    private bool _hasValidData;

    public virtual T? Data => _data;

    /// <summary>What was given, also where <see cref="Data"/> answers something else.</summary>
    public T? SelfData => _data;

    public override bool HasValidData => _hasValidData;

    public void Setup(T? data) => SetupGeneric(data);

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data is { } data) Follow(data);
    }

    /// <summary>Listens to the data, which ends by itself. Views that show changes override it.</summary>
    protected virtual void Follow(T data) { }

    protected override void _BindData(object? data)
    {
        base._BindData(data);
        _data = data is T fitting ? fitting : default;
        _hasValidData = data is T or null;
        if (!_hasValidData) Logging.LogError($"{data} must be of type {typeof(T)}", this, Logging.DefaultMVCPrefix);
    }

    protected override void _UnbindData()
    {
        base._UnbindData();
        _data = default;
        _hasValidData = false;
    }

    protected override Type? GetPossibleComposableDataType() => typeof(IComposable).IsAssignableFrom(typeof(T)) ? typeof(T) : null;
}
