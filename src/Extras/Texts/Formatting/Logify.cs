using Engine;

namespace Varrow;

/// <summary>Lets wired events write to the log.</summary>
public sealed class Logify : SceneComponent
{
    public LogType logType;
    public string clearFormat = "{0}";
    public string separator = "\n";

    private string _msg = "";

    public enum LogType
    {
        Log = 0,
        Warning = 1,
        Error = 2,
    }

    /// <summary>Begins a new message.</summary>
    public void Clear(object? data) => _msg = string.Format(clearFormat, data);

    public void Append(object? data) => _msg += separator + data;

    /// <summary>Ends the message and writes it.</summary>
    public void Out(object? data)
    {
        Append(data);
        Log(_msg);
    }

    public void Log(object? data)
    {
        Action<string, object?> write = logType switch
        {
            LogType.Log => Engine.Log.Info,
            LogType.Warning => Engine.Log.Warning,
            LogType.Error => Engine.Log.Error,
            _ => throw new ArgumentOutOfRangeException(nameof(logType), logType, null),
        };
        write($"{data}", this);
    }
}
