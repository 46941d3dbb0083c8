namespace Engine;

/// <summary>Small values that stay on this device. A change is on disk when the call returns.</summary>
public static class Preferences
{
    [DeclaredOnly]
    public static int GetInt(string key, int otherwise = 0) => otherwise;

    [DeclaredOnly]
    public static void SetInt(string key, int value) { }

    [DeclaredOnly]
    public static float GetFloat(string key, float otherwise = 0) => otherwise;

    [DeclaredOnly]
    public static void SetFloat(string key, float value) { }

    [DeclaredOnly]
    public static string GetText(string key, string otherwise = "") => otherwise;

    [DeclaredOnly]
    public static void SetText(string key, string value) { }

    [DeclaredOnly]
    public static bool Has(string key) => false;

    [DeclaredOnly]
    public static void Delete(string key) { }

    [DeclaredOnly]
    public static void DeleteAll() { }
}
