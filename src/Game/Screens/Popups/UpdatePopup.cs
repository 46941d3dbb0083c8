using Varrow;

/// <summary>Tells the player that there is a newer version, and that this one is too old.</summary>
public sealed class UpdatePopup : Popup
{
    public sealed class Data
    {
        /// <summary>The player goes on with the old version.</summary>
        public Action? onBypass;
    }

    private Data? _data;

    /// <summary>Shows where the new version is.</summary>
    public void Go() => StoreUtils.OpenStore(Utils.GetPackageName());

    public void ByPass()
    {
        Dismiss(false);
        _data?.onBypass?.Invoke();
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _data = data as Data;
    }
}
