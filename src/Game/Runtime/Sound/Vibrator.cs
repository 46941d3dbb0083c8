using Engine;
using Varrow;

/// <summary>What the player feels in the hand.</summary>
public static class Vibrator
{
    private const double ChopTreeInterval = 0.5;

    [RunState] private static double lastChopTreeTs;

    /// <summary>The player's choice. What answers a finger on a control is felt either way.</summary>
    public static bool Enabled => Settings.VibrateEnabled;

    public static void Tap() => VibrateIfEnabled();

    public static void Upgrade() => VibrateIfEnabled();

    public static void GearSuccess() => VibrateIfEnabled();

    public static void GearIncredible() => VibrateIfEnabled();

    /// <summary>Many axes are felt as one.</summary>
    public static void ChopTree()
    {
        double now = TimeUtils.CurrentSeconds;
        if (!Enabled || now - lastChopTreeTs < ChopTreeInterval) return;
        lastChopTreeTs = now;
        Device.Vibrate();
    }

    public static void Select() => Device.Vibrate();

    public static void Peek() => Device.Vibrate();

    public static void Pop() => Device.Vibrate();

    public static void Success() => Device.Vibrate();

    public static void Cancel() => Device.Vibrate();

    public static void Fail() => Device.Vibrate();

    private static void VibrateIfEnabled()
    {
        if (Enabled) Device.Vibrate();
    }
}
