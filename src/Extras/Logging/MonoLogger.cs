using System.Globalization;
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Lets events write to the log.</summary>
public sealed class MonoLogger : SceneComponent
{
    public string text = "";
    public LogType type;

    public enum LogType { Normal = 0, Warning = 1, Error = 2 }

    public void Log()
    {
        if (type == LogType.Error) Engine.Log.Error(text, this);
        else if (type == LogType.Warning) Engine.Log.Warning(text, this);
        else Engine.Log.Info(text, this);
    }
}

/// <summary>Logs how long it takes to do what is wired to it.</summary>
public sealed class MonoSimpleProfiler : SceneComponent
{
    /// <summary>{0} is the name of its object, {1} the milliseconds.</summary>
    public string format = "{0} took {1:N2}ms";
    public int repetitions = 1;
    public DesignerEvent action = new();

    public void Profile()
    {
        QuickStopwatch stopwatch = new(Name);
        for (int i = 0; i < repetitions; i++) action.Invoke();
        Log.Info(string.Format(CultureInfo.CurrentCulture, format, Name, stopwatch.Stop(print: false)), this);
    }

    public void ProfileNextFrame() => this.KZRAWait(null, Profile);
}
