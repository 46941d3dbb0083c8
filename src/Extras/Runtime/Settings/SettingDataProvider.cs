namespace Varrow;

/// <summary>The player's choices.</summary>
public sealed class SettingDataProvider : StaticDataProvider
{
    public override Type GetDataType() => typeof(Settings);
}
