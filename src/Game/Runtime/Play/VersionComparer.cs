using Engine;

[DeclaredOnly]
public static class VersionComparer
{
    public static bool IsLater(string vA, string vB) => false;
}
