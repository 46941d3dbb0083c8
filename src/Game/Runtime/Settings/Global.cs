/// <summary>Under what name others know this program.</summary>
public static class Global
{
    public static string AppID => Utils.GetPackageName();
}
