using Engine;
using Varrow;

/// <summary>Keeps its rectangle away from the edges that the device covers, and by what authors add for some devices.</summary>
public sealed class Padinator : SceneComponent, IResolutionChangedHandler
{
    public bool applySafeArea;

    /// <summary>Moves the rectangle instead of making it smaller.</summary>
    public bool reposition;

    public List<Pad> pads = [];

    private (Vector2 Position, Vector2 OffsetMin, Vector2 OffsetMax, Vector2 Size)? _original;

    /// <summary>Counts from where the rectangle was at first, however often it is called.</summary>
    public void Apply()
    {
        Offsets offsets = CalculateOffsets();
        (Vector2 position, Vector2 offsetMin, Vector2 offsetMax, _) = Original;
        if (reposition) UiRect!.AnchoredPosition = position + new Vector2(offsets.left - offsets.right, offsets.bottom - offsets.top);
        else UiRect!.SetOffsets(offsetMin + new Vector2(offsets.left, offsets.bottom), offsetMax - new Vector2(offsets.right, offsets.top));
    }

    public void Restore()
    {
        if (reposition) UiRect!.AnchoredPosition = Original.Position;
        else UiRect!.SetOffsets(Original.OffsetMin, Original.OffsetMax);
    }

    /// <summary>Takes the rectangle as it is now for the original one.</summary>
    public void ResetAndApply()
    {
        _original = null;
        Apply();
    }

    public void ApplyNewResolution()
    {
        Restore();
        ResetAndApply();
    }

    public Offsets CalculateOffsets()
    {
        Offsets sum = applySafeArea ? SafeAreaOffsets() : default;
        foreach (Pad pad in pads)
            if (pad.conditions.TrueForAll(static condition => condition.Value)) sum += pad.offsets;
        return sum;
    }

    /// <summary>What the device covers, in units of the rectangle.</summary>
    public Offsets SafeAreaOffsets()
    {
        Rect safe = Screen.SafeArea;
        // Only a screen that is covered below, too, has corners to stay away from.
        if (Math.Abs(safe.YMin) < 1) return default;
        Vector2 unit = Original.Size / new Vector2(Screen.Width, Screen.Height);
        return new()
        {
            top = (Screen.Height - safe.YMax) * unit.Y,
            right = (Screen.Width - safe.XMax) * unit.X,
            bottom = safe.YMin * unit.Y,
            left = safe.XMin * unit.X,
        };
    }

    public void LogInfo() => Logger.Log<Padinator>("SafeArea Offets {0}, Total Offsets {1}", SafeAreaOffsets(), CalculateOffsets());

    protected override void OnEnabled()
    {
        Apply();
        this.ListenToResize(ApplyNewResolution);
    }

    private (Vector2 Position, Vector2 OffsetMin, Vector2 OffsetMax, Vector2 Size) Original =>
        _original ??= (UiRect!.AnchoredPosition, UiRect.OffsetMin, UiRect.OffsetMax, UiRect.Size);

    public record struct Offsets
    {
        public float top, right, bottom, left;

        public static Offsets operator +(Offsets a, Offsets b) =>
            new() { top = a.top + b.top, right = a.right + b.right, bottom = a.bottom + b.bottom, left = a.left + b.left };

        public static Offsets operator -(Offsets a, Offsets b) =>
            new() { top = a.top - b.top, right = a.right - b.right, bottom = a.bottom - b.bottom, left = a.left - b.left };

        public override readonly string ToString() => $"({top}, {right}, {bottom}, {left})";
    }

    /// <summary>Counts on devices that meet all conditions.</summary>
    public sealed class Pad
    {
        public Offsets offsets;
        public List<ConditionInfo> conditions = [];

        public override string ToString() => string.Join(" && ", conditions);
    }

    public sealed class ConditionInfo
    {
        public Conditions propertyName;
        public bool negate;

        public bool Value => IsTrue() != negate;

        public override string ToString() => $"{(negate ? "Not" : "Is")} {propertyName}";

        private bool IsTrue() => propertyName switch
        {
            Conditions.Android => Device.IsAndroid,
            Conditions.iOS => Device.IsIPhone,
            Conditions.iPhoneX => Device.iPhoneX,
            Conditions.Tablet => Device.IsTablet,
            Conditions.AspectBasedTablet => Device.Aspect > 0.7f,
            Conditions.LongDevice => Device.Aspect <= 0.5f,
            _ => !Mediation.AdFree,
        };
    }

    /// <summary>What can be asked of a device.</summary>
    public enum Conditions
    {
        Android,
        iOS,

        /// <summary>A phone on whose screen something covers the upper edge.</summary>
        iPhoneX,

        Tablet,

        /// <summary>Decides by the shape of the screen alone.</summary>
        AspectBasedTablet,

        LongDevice,
        BannerAds,
    }
}

/// <summary>Depends on the size of the screen.</summary>
public interface IResolutionChangedHandler
{
    void ApplyNewResolution();
}

/// <summary>Tells when the scene starts whether the device meets a condition.</summary>
public sealed class DeviceHandler : SceneComponent
{
    public Padinator.ConditionInfo condition = new();
    public DesignerEvent<bool>? action;

    protected override void OnStarted() => action?.Invoke(condition.Value);
}
