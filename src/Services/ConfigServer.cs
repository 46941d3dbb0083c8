namespace Services;

/// <summary>The publisher's word on what can be changed from afar: the file beside this one.</summary>
internal static class ConfigServer
{
    private static readonly Lazy<string> Document = new(static () =>
    {
        using StreamReader reader = new(typeof(ConfigServer).Assembly.GetManifestResourceStream("remote-config.json")!);
        return reader.ReadToEnd();
    });

    public static string Answer() => Document.Value;
}
