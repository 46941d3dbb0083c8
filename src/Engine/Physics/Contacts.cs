namespace Engine;

/// <summary>Tells components whose colliders meet, stay together and part.</summary>
internal static class Contacts
{
    [DeclaredOnly]
    public static void Run() { }
}
