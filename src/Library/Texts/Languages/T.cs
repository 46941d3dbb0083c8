using Varrow;

/// <summary>What the player reads, by its key.</summary>
public static class T
{
    /// <summary>In the player's language, else in English. A key without a text stands for itself, so that it is noticed.</summary>
    public static string _(string key) => Localizer.Instance.Get(key)?.ValueText ?? key;

    /// <summary>In English.</summary>
    public static string _D(string key) => Localizer.Instance.Default.Get(key)?.ValueText ?? key;

    /// <summary>The English value, whatever its kind.</summary>
    public static object? D(string key) => Localizer.Instance.Default.Get(key)?.Value;
}
