using System.Globalization;
using Engine;
using Varrow;
using Varrow.Authentication;
using Varrow.Server;

/// <summary>Shows who the player is and when the progress was last kept on the server.</summary>
public sealed class AuthDataProvider : SceneComponent, IDataProvider
{
    private static readonly string[] Filters = ["default"];

    public event Action<IDataProvider, int, object?>? DataChanged;

    public IAuthService Auth => Client.Auth;

    public string LastSyncTimeString => Settings.LastCloudSaveSynced > 0
        ? TimeUtils.SecondsToDateTime(Settings.LastCloudSaveSynced).ToString("g", CultureInfo.CurrentCulture)
        : "---";

    IReadOnlyList<string> IDataProvider.BindingFilters => Filters;

    Type IDataProvider.GetDataType() => GetType();

    object IDataProvider.GetData() => this;

    protected override void OnEnabled() => Auth.OnStateChanged += TriggerChangeAll;

    protected override void OnDisabled() => Auth.OnStateChanged -= TriggerChangeAll;

    private void TriggerChangeAll() => DataChanged?.Invoke(this, -1, this);
}
