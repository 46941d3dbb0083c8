namespace GameFrameworkV1;

/// <summary>The number of something that can be exchanged; 0 without one.</summary>
public abstract class ConnectedNumber<TSource> : ReactiveNumber where TSource : class
{
    private TSource? _source;

    public sealed override double Value => _source == null ? 0 : Read(_source);

    /// <summary>Tells everyone, also if it is the same.</summary>
    public void Connect(TSource? source)
    {
        if (_source != null) Follow(_source, false);
        _source = source;
        if (_source != null) Follow(_source, true);
        InvokeValueChanged();
    }

    public void Disconnect()
    {
        if (_source != null) Connect(null);
    }

    public sealed override void Dispose() => Disconnect();

    protected abstract double Read(TSource source);

    protected abstract void Follow(TSource source, bool follow);
}
