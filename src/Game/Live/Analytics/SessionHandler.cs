using Engine;

namespace Varrow;

/// <summary>Whoever comes back late begins a new session.</summary>
[DeclaredOnly]
public static class SessionHandler
{
    public static void Start() { }

    public static void OnApplicationPaused() { }

    public static void OnApplicationResume() { }
}
