using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>What every motion can be told.</summary>
public class ConfigBase
{
    /// <summary>Separated by a blank, a comma or a semicolon.</summary>
    public string tags = "";
    public bool runOnEnable;

    /// <summary>Starts from the same place every time, even in the middle of a run.</summary>
    public bool revertBeforeRun = true;
    public bool revertOnDisable;

    /// <summary>Seconds.</summary>
    public float duration = 0.25f;
}

/// <summary>What a motion tells others.</summary>
public class ConfigEvent
{
    public DesignerEvent? onStart = new();
    public DesignerEvent? onComplete = new();
    public DesignerEvent? onRevert = new();
    public DesignerEvent? onStop = new();
}

/// <summary>The settings that only one kind of motion has.</summary>
public abstract class ConfigAnim;

public abstract class ConfigAnimWithFrom : ConfigAnim
{
    /// <summary>Starts from a value of its own instead of the present one.</summary>
    public bool useFrom;
}

public interface IMonoAnimConfigured<T>
{
    T AnimConfig { get; }
}
