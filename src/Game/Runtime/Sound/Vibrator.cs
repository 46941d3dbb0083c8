using Engine;

/// <summary>What the player feels in the hand.</summary>
[DeclaredOnly]
public static class Vibrator
{
    public static void Tap() { }

    public static void Upgrade() { }

    public static void GearSuccess() { }

    public static void GearIncredible() { }

    public static void ChopTree() { }

    public static void Select() { }

    public static void Peek() { }

    public static void Pop() { }

    public static void Success() { }

    public static void Cancel() { }

    public static void Fail() { }
}
