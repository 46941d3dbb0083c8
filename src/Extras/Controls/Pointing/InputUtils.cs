using Engine;

namespace OstrelExtra;

public static class InputUtils
{
    /// <summary>The mouse button or a finger is down.</summary>
    public static bool IsPressing
    {
        get
        {
            for (int i = 0; i < Input.Fingers.Count; i++)
                if (!Input.Fingers[i].IsLifted) return true;
            return false;
        }
    }

    public static bool GetKey(Key code) => Input.IsDown(code);

    /// <summary>In this frame.</summary>
    public static bool GetKeyDown(Key code) => Input.WentDown(code);

    /// <summary>In this frame.</summary>
    public static bool GetKeyUp(Key code) => Input.WentUp(code);
}
