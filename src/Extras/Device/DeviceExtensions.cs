using Engine;

namespace Varrow;

/// <summary>What layouts ask of the device.</summary>
public static class DeviceExtensions
{
    extension(Device)
    {
        /// <summary>The shorter side of the screen as a part of the longer one.</summary>
        public static float Aspect => (float)Math.Min(Screen.Width, Screen.Height) / Math.Max(Screen.Width, Screen.Height);

        /// <summary>The device itself, not the shape of its screen: no desktop is one.</summary>
        public static bool IsTablet => false;

        /// <summary>Something of the device covers a part of the screen.</summary>
        public static bool iPhoneX => Screen.SafeArea.Height < Screen.Height;

        public static bool IsAndroid => OperatingSystem.IsAndroid();

        public static bool IsIPhone => OperatingSystem.IsIOS();
    }
}
