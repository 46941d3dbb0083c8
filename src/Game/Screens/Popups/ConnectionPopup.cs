using Varrow;

/// <summary>Something could not be reached. Closing it tries again.</summary>
public sealed class ConnectionPopup : Popup
{
    public sealed class Data
    {
        public Action? retry;
    }

    private Data? _data;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _data = data as Data;
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        Action? retry = _data?.retry;
        _data = null;
        retry?.Invoke();
    }
}
