using Engine;

namespace GameFrameworkV1;

/// <summary>For what resources are gained and spent at the moment: reports name it.</summary>
[DeclaredOnly]
public static class ResourceContextual
{
    public static string Context => "";

    public static string Item => "";

    /// <summary>Holds until it is disposed.</summary>
    public sealed class AllScope(string context, string item) : IDisposable
    {
        public string Context => context;

        public string Item => item;

        public void Dispose() { }
    }
}
